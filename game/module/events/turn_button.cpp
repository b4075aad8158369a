/*
 * Draws the centre button of the wheel and decides which of its texts show. setData and setState
 * store their input in fields, and both end in show(), which works out the texts from those fields
 * alone, so the two can be called in either order.
 */
#include "game/module/events/turn_button.h"

#include "game/component/spin.h"
#include "game/model/capital_type.h"

namespace game {

TurnButton::TurnButton(std::function<void()> onPress) {
  setSize(SIZE, SIZE);
  button_ = addPictureButton({0, 0, SIZE, SIZE}, "btn_turn", std::move(onPress));
  says_ = addLabel({24, 46, SIZE - 48, 50}, {},
                   {.style = Looks::HEADLINE, .color = Ink::BRIGHT, .align = Align::Center, .shrinks = true});
  cost_ = addAmount({24, 100, SIZE - 48}, {.align = Align::Center, .icon = 26});
  free_ = addLabel({30, 100, SIZE - 60, 30}, {},
                   {.style = Looks::VALUE, .align = Align::Center, .shrinks = true});
  // The texts lie over the button, so they must let touches through to it.
  for (DisplayObject* letters : std::initializer_list<DisplayObject*>{says_, cost_, free_})
    letters->setTouchable(false);
}

void TurnButton::setData(i32 cost, i32 freeCount) {
  cost_->showCost(CapitalType::GOLD, cost);
  freeCount_ = freeCount;
  free_->setText(tr("LuckyRotary.free", freeCount));
  show();
}

void TurnButton::setState(i32 phase) {
  phase_ = phase;
  subject_.turnTo(phase, {button_});
  show();
}

void TurnButton::show() {
  const bool isReady = phase_ == DrawPhase::STATE_BEGIN;
  says_->setText(isReady ? tr("LuckyRotary.spin") : tr("LuckyRotary.claim"));
  // The claim text stands alone, so it is centred by its height: 50 high gives y = (176 - 50) / 2
  // = 63.
  says_->setY(isReady ? 46 : (SIZE - says_->height()) / 2);
  cost_->setVisible(isReady && freeCount_ <= 0);
  free_->setVisible(isReady && freeCount_ > 0);
}

}  // namespace game
