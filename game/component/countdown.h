#pragma once
#include "game/base/timer_manager.h"
#include "game/component/parts.h"

namespace game {

// A label with the remaining time of a clock, updated every second.
//   left_ = addCountdown({700, 40, 200}, ClockType::CLOCK_LIANG_CANG, {.says = "LiangCang.left"});
//   left_->start(panel.countDown);
class Countdown final : public GLabel {
 public:
  Countdown(ClockKey clock, const CountdownLook& look);
  void start(double seconds);  // 0: shows the end at once, without calling listeners
  void stop();
  double secondsLeft() const;
  Owner* whileRunning() const { return TimerManager::getClock(clock_, true)->whileRunning(); }
  Signal<> ended;

 private:
  void show();
  void onEnd();
  const ClockKey clock_;
  const Text says_;
  const double redBelow_;
  const bool redAtEnd_;
  const bool inWords_, hidesAtEnd_;
  u32 plainColor_ = 0;
};

}  // namespace game
