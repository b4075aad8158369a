#pragma once
#include "engine/core/callback.h"
#include "engine/core/object.h"
#include "engine/core/signal.h"
#include "engine/core/types.h"

namespace engine {

// The only source of time. Timers, tweens, clips and countdowns read it, so tests can control them all.
class Clock {
 public:
  static i64 millis();  // monotonic, since the program's start
  static i64 now();     // wall clock, since 1970
  struct Date {
    int year, month, day, weekday, hours, minutes, seconds, milliseconds;  // month 0 to 11, day 1 to 31
  };
  static Date localDate(i64 now);
  static Date localDate() { return localDate(now()); }

  // Stops the clock; from then on only advance() moves it.
  static void useManual(i64 now = 1'700'000'000'000);
  static void useSystem();
  static bool isManual();
  // Moves the clock forward and runs the timers that become due, each at its own time. While the system clock
  // is in use, this is added to it.
  static void advance(i64 ms);
  static i64 advanced();  // total of all advance() calls
};

using TimerId = u32;  // 0: no timer

namespace detail {
enum class Repeats : u8 { Never, Always, InView };
TimerId startTimer(Owner& owner, i64 ms, Repeats repeats, std::function<void()> call);
}  // namespace detail

//   setTimeout(this, 200, &View::close);   setInterval(this, 1000, [this] { ... });
template <class O, class F>
TimerId setTimeout(O* owner, i64 ms, F call) {
  return detail::startTimer(*owner, ms, detail::Repeats::Never, ownedCallable<void>(owner, std::move(call)));
}
template <class O, class F>
TimerId setInterval(O* owner, i64 ms, F call) {
  return detail::startTimer(*owner, ms, detail::Repeats::Always, ownedCallable<void>(owner, std::move(call)));
}
// For calls that only update what is seen, such as a time: they do not wake an application in the background.
template <class O, class F>
TimerId setViewInterval(O* owner, i64 ms, F call) {
  return detail::startTimer(*owner, ms, detail::Repeats::InView, ownedCallable<void>(owner, std::move(call)));
}
void clearTimer(TimerId id);  // ignores expired and empty ids

// For the main loop: runs the timers that are due, and tells the milliseconds until the next one (-1: none).
void runTimers();
i64 untilNextTimer(bool isInBackground = false);

// Emitted before each frame with the seconds since the last one. While it has listeners, frames are produced
// continuously.
Signal<double>& frameSignal();

}  // namespace engine
