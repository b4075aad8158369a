#pragma once
#include "engine/core/clock.h"

namespace engine {

// Whether somebody watches: until a minute after the last input. Then everything that moves without end
// stands still, so that nothing is drawn and a phone stays cool.
constexpr i64 WATCHED_FOR = 60'000;
bool isWatched();
void watch();  // called for input, and by what is worth watching without it

// Like frameSignal(), but silent while nobody watches. For motion without an end.
Signal<double>& loopSignal();
void runLoops(double seconds);  // for the main loop

// The pictures by which a clip advances in this frame. All clips of one rate change together, because each
// change draws the whole screen.
int loopSteps(double perSecond);

// For a listener of frameSignal() that turns out to be endless: from now on loopSignal() calls it.
template <class O>
bool moveToLoops(O* owner, void (O::*method)(double)) {
  if (!frameSignal().remove(owner, method)) return false;
  loopSignal().add(owner, method);
  return true;
}

}  // namespace engine
