#include "engine/core/watching.h"

#include <cmath>

#include "engine/core/errors.h"

namespace engine {
namespace {

i64 watchedAt = 0;
double time = 0, timeBefore = 0;  // seconds for which the loops have run, and before this frame

}  // namespace

bool isWatched() { return Clock::millis() - watchedAt <= WATCHED_FOR; }
void watch() { watchedAt = Clock::millis(); }

Signal<double>& loopSignal() {
  static auto* signal = new Signal<double>;
  return *signal;
}

void runLoops(double seconds) {
  timeBefore = std::exchange(time, time + seconds);
  emitGuarded(loopSignal(), seconds);
}

int loopSteps(double perSecond) {
  return static_cast<int>(std::floor(time * perSecond) - std::floor(timeBefore * perSecond));
}

}  // namespace engine
