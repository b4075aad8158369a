#pragma once
#include <compare>
#include <optional>

#include "engine/core/signal.h"
#include "framework/net/socket/long.h"
#include "game/constant/clock_type.h"

namespace game {
using namespace framework;

// Names one countdown: a number of ClockType, such a number with the city, hero or item that it counts for,
// or a text. Never the sum of a number and an id, which can be another countdown's number.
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

// One countdown. It goes on by itself while it runs and tells once an interval how far it is.
//   auto clock = TimerManager::addClock(ClockType::CLOCK_SHOP_UPDATE, seconds);
//   clock->registCallBack(this, &ShopWindow::onRefresh, &ShopWindow::showTimeLeft);
class TimerClock final : public Object {
 public:
  explicit TimerClock(ClockKey id, i32 updateDelay = 1000) : id(std::move(id)), updateDelay_(updateDelay) {}
  const ClockKey id;

  // onProgress(from 0 to 1) is called at once and every interval, onComplete() at the end, or at once when
  // that has passed. Either may be nullptr; both go with their owner.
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

  // Begins anew, with the seconds that are left of the whole period.
  void start(double seconds, i32 repeatCount = 1, double totalSeconds = -1, double speedFactor = 1);
  void pause();
  void resume();
  void stop();  // back to the beginning of the first period
  void dispose() override;

  bool running() const { return running_; }
  double totalTime() const { return totalTime_; }  // milliseconds
  double passedTime() const;
  double leftTime() const { return totalTime_ - passedTime(); }
  double progress() const { return passedTime() / totalTime_; }  // not a number without a period
  i32 currentCount() const { return currentCount_; }             // the period, from 1

  Text leftTimeFormat() const;     // 01:05, or 01:02:05 from an hour up
  Text leftTimeFormatNew() const;  // in words: the two largest of days, hours, minutes and seconds
  Text leftTimeSecond() const;

 private:
  friend class TimerManager;
  void go();
  double unseenTime() const;  // since lastTime_
  void advance();             // to the present
  void update();              // at most one call for progress
  i64 untilUpdate() const;    // milliseconds
  void complete();

  Signal<double> progressed_;
  Signal<> completed_;
  i32 updateDelay_;
  bool running_ = false;
  bool isTicking_ = false;  // the manager looks after it
  double totalTime_ = 0, speedFactor_ = 1;
  double passedTime_ = 0;    // at lastTime_
  double gatheredTime_ = 0;  // towards the next call for progress
  double interval_ = 0;      // between such calls; shorter before the end
  i64 lastTime_ = 0;
  i32 repeatCount_ = 1, currentCount_ = 1;
};

}  // namespace game
