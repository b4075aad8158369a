#pragma once
#include "engine/core/callback.h"
#include "engine/core/object.h"
#include "engine/core/signal.h"
#include "engine/core/types.h"

namespace engine {

// The one clock. Every timer, tween, clip and countdown reads it, and tests move it by hand.
class Clock {
 public:
  static i64 millis();  // since the start; never goes back
  static i64 now();     // since 1970
  struct Date {
    int year, month, day, weekday, hours, minutes, seconds, milliseconds;  // month 0 to 11, day 1 to 31
  };
  static Date localDate(i64 now);
  static Date localDate() { return localDate(now()); }

  // From then on time stands still until advance() moves it.
  static void useManual(i64 now = 1'700'000'000'000);
  static void useSystem();
  static bool isManual();
  // Moves the clock forward and runs what becomes due on the way, each at its own time. On the system's clock
  // it adds to the time that passes.
  static void advance(i64 ms);
  static i64 advanced();  // by hand, in all
};

using TimerId = u32;  // 0 is no timer

namespace detail {
TimerId startTimer(Owner& owner, i64 ms, bool repeats, std::function<void()> call);
}

//   setTimeout(this, 200, &View::close);   setInterval(this, 1000, [this] { ... });
template <class O, class F>
TimerId setTimeout(O* owner, i64 ms, F call) {
  return detail::startTimer(*owner, ms, false, ownedCallable<void>(owner, std::move(call)));
}
template <class O, class F>
TimerId setInterval(O* owner, i64 ms, F call) {
  return detail::startTimer(*owner, ms, true, ownedCallable<void>(owner, std::move(call)));
}
void clearTimer(TimerId id);  // harmless for old or empty ids

// For the main loop: runs what is due; how long it may sleep (-1: nothing waits).
void runTimers();
i64 untilNextTimer();

// Once per frame, with the seconds since the last one. Listening keeps frames coming.
Signal<double>& frameSignal();

}  // namespace engine
