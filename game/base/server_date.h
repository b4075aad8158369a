#pragma once
#include "engine/core/clock.h"

namespace game {
using namespace engine;

// Provisional: a moment that the server tells is taken for milliseconds since 1970, or for seconds where
// those would lie in the distant past.
inline Clock::Date serverDate(i64 time) {
  constexpr i64 EARLIEST = 100'000'000'000;  // 1973
  return Clock::localDate(time < EARLIEST ? time * 1000 : time);
}

}  // namespace game
