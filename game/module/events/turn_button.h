#pragma once
#include "game/component/kit.h"

namespace game {

// The button in the middle of a wheel: it spins, for gold or free, and claims.
class TurnButton final : public Group {
 public:
  static constexpr float SIZE = 176;
  explicit TurnButton(std::function<void()> onPress);
  void setData(i32 cost, i32 freeCount);
  void setState(i32 phase);  // a DrawPhase
  void setEnabled(bool enabled) { button_->setEnabled(enabled); }
  template <class R>
  void lockUntil(const Reply<R>& reply) {
    game::lockUntil(reply, {button_});
  }

 private:
  void show();
  GButton* button_;
  GLabel *says_, *free_;
  Amount* cost_;
  i32 phase_ = 0, freeCount_ = 0;
};

}  // namespace game
