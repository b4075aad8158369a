/*
 * Shows progress as a bar with a reward box at each threshold. MilestoneBar::show first matches
 * the number of boxes to the milestones, then works out the step between them, fills the bar and
 * hands each box its milestone. A Box turns that into pictures, caption and tip, and keeps an id
 * and a mayClaim flag. A later tap reads those two and sends the id through the claimed signal, so
 * show has to run again after a claim for the box to change.
 */
#include "game/component/milestone_bar.h"

#include "game/component/kit.h"
#include "game/component/level_bar.h"
#include "game/component/tip_renderer.h"

namespace game {
namespace {

constexpr float BOX = 68, BAR_Y = 76, CAPTION = 96;

}  // namespace

Text namesOf(const List<BonusInfoData>& rewards) {
  return StringUtil::join(rewards, "\n", [](const BonusInfoData& reward) {
    const Goods goods(reward);
    return goods.name() + " ×" + goods.amountText();
  });
}

class MilestoneBar::Box final : public Group {
 public:
  void show(const Milestone& milestone, bool isReached) {
    Claim state = milestone.state;
    // A guessed state yields to the threshold: once it is reached, a box that is not yet ready is
    // drawn as ready. Taken keeps its tick, but the next line still lets it be claimed.
    if (milestone.isGuess && isReached && state == Claim::NotYet) state = Claim::Ready;
    mayClaim = state == Claim::Ready || (milestone.isGuess && isReached);
    id = milestone.id;
    bool isSingle = milestone.rewards.size() == 1;
    shine_->setVisible(state == Claim::Ready);
    chest_->setVisible(!isSingle);
    item_->setVisible(isSingle);
    if (isSingle) item_->show(Goods(milestone.rewards.front()));
    for (DisplayObject* picture : std::initializer_list<DisplayObject*>{chest_, item_})
      ColorUtil::addDisplayObjectLight(picture, state == Claim::Taken ? 0.5f : 1);
    tick_->setVisible(state == Claim::Taken);
    redPoint_->setVisible(state == Claim::Ready);
    // A box that can neither be claimed nor list rewards takes no touch. One that can be claimed
    // has no tip, so that a tap does one thing only.
    button->setTouchable(mayClaim || !milestone.rewards.empty());
    caption_->setText(milestone.caption.empty() ? numberToText(milestone.threshold) : milestone.caption);
    caption_->setColor(isReached ? Ink::TITLE : Ink::HINT);
    if (mayClaim || milestone.rewards.empty())
      TipManager::unRegistTip(button);
    else
      TipManager::registTip(button, Value::box(milestone.rewards),
                            {.renderer = TipRender<RewardsTipRenderer>()});
  }
  bool mayClaim = false;
  i32 id = 0;

 private:
  MovieClip* shine_ = addMovie({-22, -22, BOX + 44, BOX + 44}, "effect_shine", 10);
  GImage* chest_ = addImage({0, 0, BOX, BOX}, "milestone_chest");
  ItemIcon* item_ = addItem({0, 0, BOX, BOX});
  GImage* tick_ = addImage({14, 14, 40, 40}, "tick");
  GImage* redPoint_ = addRedPoint({BOX - 16, -4});
  GImage* knob_ = addImage({BOX / 2 - 10, BAR_Y - 3, 20, 20}, "milestone_knob");
  GLabel* caption_ = addLabel({(BOX - CAPTION) / 2, BAR_Y + 18, CAPTION, 26}, {},
                              {.style = Looks::SMALL, .align = Align::Center, .shrinks = true});

 public:
  // Declared last, so it is added above the pictures. MilestoneBar::show moves it to the bottom.
  GButton* const button = put({}, make<GButton>());
};

MilestoneBar::MilestoneBar(Parts* view, float width) : Group(view) {
  setSize(width, 120);
  bar_ = addBar({0, BAR_Y, width - OVERHANG, 14}, StyleManager::STYLE_PROGRESSBAR_FLAT_YELLOW);
}

void MilestoneBar::show(double value, const List<Milestone>& milestones) {
  // Boxes are reused; only the surplus is removed, the last first, and its pointer leaves the list
  // in the same round.
  for (; boxes_.size() > milestones.size(); boxes_.pop_back()) boxes_.back()->removeFromParent(true);
  while (boxes_.size() < milestones.size()) {
    int index = static_cast<int>(boxes_.size());
    Box* box = boxes_.emplace_back(put({}, make<Box>()));
    for (const auto& part : box->children()) part->setTouchable(part.get() == box->button);
    box->setChildIndex(box->button, 0);  // the reward is drawn above the button
    box->button->setSize(BOX, BOX);
    box->button->DisplayObject::setName("milestone_" + std::to_string(index));
    // The id and the flag are read at the tap, not captured, since a reused box may by then show
    // another milestone.
    box->button->addEventListener(TRIGGERED, this, [this, box] {
      if (box->mayClaim) claimed(box->id);
    });
  }
  // At least 1, so that an empty list does not divide by zero.
  const auto count = static_cast<float>(std::max<std::size_t>(boxes_.size(), 1));
  const float step = std::min(greatestStep_, bar_->width() / count);
  // The last milestone counts as the greatest, so the list has to be in ascending order.
  const bool isBeyond = !milestones.empty() && value > milestones.back().threshold;
  List<double> thresholds;
  for (const Milestone& milestone : milestones) thresholds.push_back(milestone.threshold);
  // The share covers only the stretch with boxes. With 4 boxes, a step of 100 and a bar of 592,
  // the last box stands at 400 / 592, about 0.68 of the bar; any value beyond it fills the bar.
  bar_->setValue(
      isBeyond ? 1 : static_cast<float>(stepShare(thresholds, value)) * (step * count / bar_->width()));
  for (std::size_t i = 0; i < boxes_.size(); ++i) {
    // Centres the box on its step: with a step of 148 the first starts at 148 - 34 = 114.
    boxes_[i]->setX(std::floor(step * (i + 1) - BOX / 2));
    boxes_[i]->show(milestones[i], value >= milestones[i].threshold);
  }
}

}  // namespace game
