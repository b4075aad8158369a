#pragma once
#include "game/base/timer_clock.h"

namespace game {

// Manages all countdowns of the client by key. A clock that has ended is kept with its callbacks and can be
// restarted. A running clock needs no processor time between two calls.
class TimerManager {
 public:
  // Starts the clock with this key, and creates it if necessary. An existing clock keeps its interval.
  // Negative seconds are an error, and the clock is not started.
  static Ref<TimerClock> addClock(const ClockKey& clockID, double seconds = 0, i32 updateDelay = 1000,
                                  i32 repeatCount = 1, double totalSeconds = -1, double speedFactor = 1);
  static TimerClock* getClock(const ClockKey& clockID, bool autoCreate = false);
  static void removeClock(const ClockKey& clockID);

  static void stop(const ClockKey& clockID);
  static void pause(const ClockKey& clockID);
  static void resume(const ClockKey& clockID);
  // Resumes or pauses all clocks together. addClock() resumes them, too.
  static void start();
  static void stop() { pause(); }
  static void pause();
  static void resume() { start(); }
  static bool running();

 private:
  friend class TimerClock;
  static void run(TimerClock& clock);
  static void tick();
  static void plan();
  static void planFor(const TimerClock& clock);
  static void goOn();
};

}  // namespace game
