#pragma once
#include "game/component/kit.h"

namespace game {

// The button in the centre of a lottery wheel. It starts a spin, free or for gold, and claims the prize.
class TurnButton final : public Group {
 public:
  static constexpr float SIZE = 176;
  explicit TurnButton(std::function<void()> onPress);
  void setData(i32 cost, i32 freeCount);
  void setState(i32 phase);  // phase: a DrawPhase
  void setEnabled(bool enabled) { button_->setEnabled(enabled); }
  template <class R>
  void lockUntil(const Reply<R>& reply) {
    game::lockUntil(reply, {button_});
  }

 private:
  void show();
  GButton* button_ = nullptr;
  GLabel *says_ = nullptr, *free_ = nullptr;
  Amount* cost_ = nullptr;
  Subject subject_;
  i32 phase_ = 0, freeCount_ = 0;
};

// Provisional: which of the two numbers is the price. No turn costs 0 gold, so what is told beside a price of
// 0 is no number of free turns, unless it is a small one.
template <class Wheel>
void tellPriceFromTurns(Wheel& wheel) {
  constexpr i32 LEAST_PRICE = 10;
  if (wheel.goldCost == 0 && wheel.freeCount >= LEAST_PRICE) std::swap(wheel.goldCost, wheel.freeCount);
}

}  // namespace game
