#pragma once
#include "game/base/timer_clock.h"
#include "game/model/world/map_kind.h"

namespace game {

// The key of the clock for the remaining time of a buff on a city.
inline ClockKey buffClock(MapKind map, i32 cityId, i32 buffTmplId) {
  return "buff" + std::to_string(static_cast<int>(map)) + "_" + std::to_string(cityId) + "_" +
         std::to_string(buffTmplId);
}

}  // namespace game
