#pragma once
#include <algorithm>

#include "game/base/timer_manager.h"

namespace game {

// The remaining time of a clock; 0 when it does not run.
inline double secondsLeft(const TimerClock* clock) {
  return clock && clock->running() ? std::max(clock->leftTime() / 1000, 0.) : 0;
}
inline double secondsLeft(const ClockKey& key) { return secondsLeft(TimerManager::getClock(key)); }
inline bool hasTimeLeft(const ClockKey& key) { return secondsLeft(key) > 0; }

// Formats the remaining time of a clock as part of another text: now, every second, and as "00:00" at the
// end. An owner can follow each clock once.
template <class O, class F>
void followClock(O* owner, const ClockKey& key, F show) {
  auto tell = [key, show] {
    show(hasTimeLeft(key) ? TimerManager::getClock(key)->leftTimeFormat() : Text("00:00"));
  };
  TimerClock* clock = TimerManager::getClock(key, true);
  clock->removeCallBack(owner);
  clock->registCallBack(owner, tell, tell);
}

template <class O, class F>
void countDown(O* owner, const ClockKey& key, i64 seconds, F show) {
  TimerManager::addClock(key, static_cast<double>(std::max<i64>(seconds, 0)));
  followClock(owner, key, std::move(show));
}

// Starts a clock for each item of a list, identified by its index, or stops it if no time is left. Rows only
// follow these clocks.
//   startClocks(ClockType::CLOCK_COUNTRYGUARD_DONATE, guards.resources, &GuardResourceModelData::countDown);
template <class T, class F>
void startClocks(i32 clock, const List<T>& rows, F secondsOf) {
  for (i64 index = 0; const T& row : rows) {
    const ClockKey key{clock, index++};
    const i32 seconds = std::invoke(secondsOf, row);
    seconds > 0 ? void(TimerManager::addClock(key, seconds)) : TimerManager::stop(key);
  }
}

}  // namespace game
