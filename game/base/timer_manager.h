#pragma once
#include "game/base/timer_clock.h"

namespace game {

// Every countdown of the client by its key. A clock that has ended stays, with its callbacks, and can be
// started again; between two of its calls a running clock costs nothing.
class TimerManager {
 public:
  // Starts the clock of the key, which keeps the interval that it was made with. With seconds below 0 nothing
  // starts.
  static Ref<TimerClock> addClock(const ClockKey& clockID, double seconds = 0, i32 updateDelay = 1000,
                                  i32 repeatCount = 1, double totalSeconds = -1, double speedFactor = 1);
  static TimerClock* getClock(const ClockKey& clockID, bool autoCreate = false);
  static void removeClock(const ClockKey& clockID);

  static void stop(const ClockKey& clockID);
  static void pause(const ClockKey& clockID);
  static void resume(const ClockKey& clockID);
  // All clocks together: they stand still until they are resumed or one is added.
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
};

}  // namespace game
