/*
 * Builds the controls that the reward windows share and finds the pictures for their prizes. The
 * constructors create the parts once, and the show() methods then only change what these display,
 * so a control can be used again for other data. A tap on a cell runs the callback of its owner
 * and leaves the cell as it is until the next show().
 */
#include "game/module/rewards/common/reward_parts.h"

#include "framework/util/number_formatter.h"
#include "game/component/time_left.h"
#include "game/component/tip_renderer.h"

namespace game {

// Reads iconId as the number of a currency for TYPE_MATERIAL and as the key of an image for items
// and heroes. TYPE_DOUBLE does not use it.
PictureSource prizePicture(i32 prizeType, const Text& iconId) {
  using namespace PrizeType;
  switch (prizeType) {
    case TYPE_DOUBLE: return StyleManager::getTexture("first_double");
    case TYPE_MATERIAL: return Goods(BonusInfoData{static_cast<i16>(Value(iconId).toInt()), 1, {}}).picture();
    case TYPE_ITEM: return ResourcePath::getItemImage(iconId);
    case TYPE_HERO: return ResourcePath::getHeroHeadImage(iconId);
    default: return iconId.empty() ? PictureSource{} : ResourcePath::getItemImage(iconId);
  }
}

Text shortTimeLeft(const ClockKey& clock) {
  // Rounds to whole seconds before converting to milliseconds, so 59.6 seconds become 60000.
  return NumberFormatter::formatTime(std::llround(secondsLeft(clock)) * 1000);
}

PrizeCell::PrizeCell(float size, std::function<void()> onClaim) {
  setSize(size, size);
  button_ = put({}, make<GButton>());
  button_->setSize(size, size);
  // The listener stays in place for good, and mayClaim_ is tested at each tap, so show() only has
  // to set the flag.
  button_->addEventListener(TRIGGERED, this, [this, onClaim = std::move(onClaim)] {
    if (mayClaim_) onClaim();
  });
  item_ = addItem({0, 0, size, size});
  glow_ = addPanel({-4, -4, size + 8, size + 8}, Panel::Glow);
  redPoint_ = addRedPoint({size - 14, -8});
  tick_ = addImage({size / 2 - 20, size / 2 - 26, 40, 40}, "tick");
  lock_ = addImage({-4, -6, 25, 30}, "lockImg");
  more_ = addLabel({0, 2, size - 12}, {}, {.style = Looks::TINY, .align = Align::Right});
  // The other parts lie over the button and could catch its touches. This loop must come after the
  // last part is added.
  for (const auto& part : children()) part->setTouchable(part.get() == button_);
}

void PrizeCell::show(const List<BonusInfoData>& rewards, Claim state, PrizeLock lock) {
  setVisible(!rewards.empty());
  // front() below needs at least one reward, so an empty list only hides the cell.
  if (rewards.empty()) return;
  const bool isReady = !lock.isLocked && (state == Claim::Ready || (lock.isReached && state != Claim::Taken));
  // Wider than isReady: a cell that is reached and not locked passes on a tap even when its state
  // is Taken. It does not glow then and keeps its tip.
  mayClaim_ = isReady || (lock.isReached && !lock.isLocked);
  item_->show(Goods(rewards.front()));
  ColorUtil::addDisplayObjectLight(item_, state == Claim::Taken ? 0.5f : 1);
  glow_->setVisible(isReady);
  redPoint_->setVisible(isReady);
  tick_->setVisible(state == Claim::Taken);
  lock_->setVisible(lock.isLocked);
  more_->setText(rewards.size() > 1 ? "+" + std::to_string(rewards.size() - 1) : "");
  // Tip and claim share one button, so the tip is removed while the cell glows.
  if (isReady)
    TipManager::unRegistTip(button_);
  else
    TipManager::registTip(button_, Value::box(rewards), {.renderer = TipRender<RewardsTipRenderer>()});
}

TrackColumn::TrackColumn(std::function<void()> onUpper, std::function<void()> onLower) {
  // A cell of 84 in a column of 116 leaves 32, which is why both cells start at 16.
  constexpr float CARD = WIDTH - 4, CELL = 84;
  addPanel({2, 0, CARD, 160}, Panel::Card);
  caption_ = addLabel({6, 6, CARD - 8, 30}, {}, centredLine(Looks::NAME));
  upper = put({16, 56}, make<PrizeCell>(CELL, std::move(onUpper)));
  addPanel({2, 164, CARD, 126}, Panel::Lit);
  lower = put({16, 185}, make<PrizeCell>(CELL, std::move(onLower)));
}

void TrackColumn::setStep(i32 number, const Text& caption) {
  caption_->setText(caption);
  upper->setButtonName("prize_elite_" + std::to_string(number));
  lower->setButtonName("prize_super_" + std::to_string(number));
}

RewardCard::RewardCard(std::function<void()> onClaim) {
  addPanel({4, 0, WIDTH - 8, HEIGHT}, Panel::Card);
  lit_ = addPanel({4, 0, WIDTH - 8, HEIGHT}, Panel::Lit);
  title_ = addTitle({10, 16, WIDTH - 20, 44}, {});
  addImage({12, 66, 180, 180}, "reward_halo");
  icon = addItem({52, 106, 100, 100});
  amount_ = addLabel({12, 216, WIDTH - 24, 30}, {}, centredLine(Looks::AMOUNT));
  reached_ = addStamp({38, 250}, "NewHand.reached");
  claim_ =
      addClaim({22, 310, 160, 52}, std::move(onClaim), {"NewHand.pitchReward", "NewHand.havePitchReward"});
}

void RewardCard::show(const Text& title, const Text& amount, Claim state, bool isGuess) {
  title_->setText(title);
  amount_->setText(amount);
  lit_->setVisible(state == Claim::Ready);
  reached_->setVisible(state == Claim::Ready);
  claim_->show(state, isGuess);
}

void CurtainWindow::buildFrame() {
  TextureWindow::buildFrame();
  // The view port has the size of the curtain alone. The heroes and the ledge extend past it on
  // both sides, for example to 689 + 320 = 1009 on the right.
  viewPort = Rect{0, 0, 939, 483};
  addIcon({0, 0, 939, 483}, ResourcePath::getBackgrounds("gift_curtain"));
  addIcon({-70, 175, 320, 301}, ResourcePath::getHeroHalfImage(heroes_[0]))->setTouchable(false);
  addIcon({689, 175, 320, 301}, ResourcePath::getHeroHalfImage(heroes_[1]))->setTouchable(false);
  addImage({-80, 468, 1099, 24}, "gift_ledge");
  addPanel({LEFT - 10, 92, CONTENT + 20, 366}, Panel::Window);
  addLabel({LEFT, 22, CONTENT, 56}, title_, centredLine(Looks::HEADLINE));
  addClose({880, 14});
}

}  // namespace game
