/*
 * Lets the player step through the levels on sale and keeps price, rewards and buttons in line
 * with the selected one. offer() sets the limits, and from then on each change of the target goes
 * through choose(), which derives everything else from it. The derived class supplies price and
 * rewards and carries out the purchase. buildFrame() must have run before offer(), because
 * choose() uses the controls without testing for null.
 */
#include "game/module/rewards/common/level_purchase.h"

#include "game/component/managers/help_manager.h"
#include "game/module/rewards/common/reward_parts.h"

namespace game {
namespace {

using BonusItemForBuyLevel = BonusItemNew;
constexpr i32 HELP_OVER_COUNT = 37;

}  // namespace

void LevelPurchaseDialog::buildFrame() {
  DialogFlat::buildFrame();
  addHeading({30, 62, 683, 32}, "zhanling.buyLevelCanGet");
  addPanel({30, 100, 683, 226});
  rewards_ = addList<BonusItemForBuyLevel>(
      {38, 112, 670, 204}, {.kind = ListLayout::Kind::TiledRows, .gap = 5, .selectable = false});
  ListLayout& layout = rewards_->editItemLayout();
  layout.horizontalAlign = Align::Center;
  layout.verticalAlign = VerticalAlign::Middle;
  addLabel({40, 342, 230, 46}, tr("zhanling.buyLevelTo") + ":", {.align = Align::Right, .shrinks = true});
  minus_ = addStep({284, 342, 56, 46}, Text("-"), "sw_btn_minus", [this] { choose(target_ - 1); });
  addPanel({346, 344, 84, 42}, Panel::Plate);
  count_ = addLabel({346, 344, 84, 42}, {}, centredLine(Looks::AMOUNT));
  HelpManager::setHideObject(HELP_OVER_COUNT, count_);
  plus_ = addStep({436, 342, 56, 46}, Text("+"), "sw_btn_plus", [this] { choose(target_ + 1); });
  most_ = addStep({500, 342, 96, 46}, "kit.most", "sw_btn_max", [this] { choose(highest_); });
  price_ = addAmount({30, 404, 683}, {.caption = "AreaCity.needCost", .align = Align::Center});
  confirm_ = addButton({180, 458}, "common.confirm", [this] { purchase(target_); });
  addButton({395, 458}, "common.cancel", CLOSES, {.style = Looks::SECOND_BUTTON});
}

GButton* LevelPurchaseDialog::addStep(const Rect& at, Words says, const char* name,
                                      std::function<void()> onTap) {
  return addButton(at, says, std::move(onTap), {.style = Looks::SECOND_BUTTON, .name = name});
}

void LevelPurchaseDialog::offer(i32 current, i32 highest) {
  current_ = current;
  highest_ = highest;
  // At the highest level nothing is left to select, so current stays the target and choose()
  // disables confirm_.
  choose(current < highest ? current + 1 : current);
}

// Does not limit level itself. The steps stay in range because the buttons that would leave it are
// disabled.
void LevelPurchaseDialog::choose(i32 level) {
  target_ = level;
  count_->setText(std::to_string(level));
  // The lowest target is one above the current level: with 5, minus works at 7 but not at 6. The
  // sum uses i64 so that it cannot overflow.
  minus_->setEnabled(level > i64{current_} + 1);
  plus_->setEnabled(level < highest_);
  most_->setEnabled(level < highest_);
  const auto price = priceOf(level);
  price_->setVisible(price.has_value());
  if (price) price_->showCost(CapitalType::GOLD, *price);
  confirm_->setEnabled(level > current_);
  rewards_->setItems(rewardsBetween(current_, level));
}

}  // namespace game
