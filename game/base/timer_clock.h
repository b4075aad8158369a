#pragma once
#include <compare>
#include <optional>

#include "engine/core/signal.h"
#include "framework/core/model/long.h"
#include "game/constant/clock_type.h"

namespace game {
using namespace framework;

// Identifies a countdown: a ClockType constant, such a constant with the id of a city, hero or item, or a
// text. Do not add an id to a constant, because the sum may equal another countdown's constant.
class ClockKey {
 public:
  ClockKey(i32 clock) : clock_(clock) {}
  ClockKey(i32 clock, i64 instance) : clock_(clock), instance_(static_cast<u64>(instance)) {}
  ClockKey(i32 clock, Long instance) : clock_(clock), instance_(instance.value) {}
  template <std::convertible_to<std::string_view> T>
  ClockKey(const T& text) : text_(std::string_view(text)) {}
  friend auto operator<=>(const ClockKey&, const ClockKey&) = default;

 private:
  i32 clock_ = 0;
  std::optional<u64> instance_;
  Text text_;
};

// A countdown. While it runs, it reports its progress at a regular interval, but only its end while the
// application is in the background. Code that acts regularly uses setInterval().
//   auto clock = TimerManager::addClock(ClockType::CLOCK_SHOP_UPDATE, seconds);
//   clock->registCallBack(this, &ShopWindow::onRefresh, &ShopWindow::showTimeLeft);
class TimerClock final : public Object {
 public:
  explicit TimerClock(ClockKey id, i32 updateDelay = 1000) : id(std::move(id)), updateDelay_(updateDelay) {}
  const ClockKey id;

  // onProgress(ratio) is called immediately and at every interval, with values from 0 to 1. onComplete() is
  // called at the end, or immediately when the clock has already ended. Either may be nullptr. The callbacks
  // are removed when their owner ends.
  template <class O, class C, class P = std::nullptr_t>
  void registCallBack(O* owner, C onComplete, P onProgress = nullptr) {
    Ref<TimerClock> self = this;
    if constexpr (!std::is_null_pointer_v<P>) {
      progressed_.add(owner, onProgress);
      ownedCallable<void, double>(owner, onProgress)(progress());
    }
    if constexpr (!std::is_null_pointer_v<C>) {
      completed_.add(owner, onComplete);
      if (!running_ && progress() == 1) ownedCallable<void>(owner, onComplete)();
    }
  }
  void removeCallBack(const Owner* owner);
  // An owner that ends when the clock has ended or is stopped, but not when it is started again with another
  // remaining time.
  Owner* whileRunning() { return &untilEnd_; }

  // Restarts the clock. seconds is the remaining time, totalSeconds the length of the whole period.
  void start(double seconds, i32 repeatCount = 1, double totalSeconds = -1, double speedFactor = 1);
  void pause();
  void resume();
  void stop();  // returns to the start of the first period
  void dispose() override;

  bool running() const { return running_; }
  double totalTime() const { return totalTime_; }  // milliseconds
  double passedTime() const;
  double leftTime() const { return totalTime_ - passedTime(); }
  double progress() const { return passedTime() / totalTime_; }  // NaN when the period is 0
  i32 currentCount() const { return currentCount_; }  // number of the current period, counted from 1

  Text leftTimeFormat() const;     // 01:05, or 01:02:05 from one hour on
  Text leftTimeFormatNew() const;  // in words, with the two largest units
  Text leftTimeSecond() const;

 private:
  friend class TimerManager;
  void rewind();
  void go();
  double unseenTime() const;  // milliseconds since lastTime_
  void advance();             // updates passedTime_ to the current time
  void update();              // calls the listeners when an interval has passed
  i64 untilUpdate() const;    // milliseconds until update() is due
  void complete();

  Signal<double> progressed_;
  Signal<> completed_;
  Owner untilEnd_;
  i32 updateDelay_;
  bool running_ = false;
  bool isTicking_ = false;  // it is in the manager's list of active clocks
  double totalTime_ = 0, speedFactor_ = 1;
  double passedTime_ = 0;    // elapsed milliseconds at lastTime_
  double gatheredTime_ = 0;  // elapsed milliseconds since the last progress call
  double interval_ = 0;      // milliseconds until the next progress call; shorter before the end
  i64 lastTime_ = 0;
  i32 repeatCount_ = 1, currentCount_ = 1;
};

}  // namespace game
