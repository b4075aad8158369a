#pragma once
#include "game/base/timer_clock.h"
#include "game/model/world/map_kind.h"

namespace game {

// Counts down the time of a buff on a city, from the moment when the server told of it.
inline ClockKey buffClock(MapKind map, i32 cityId, i32 buffTmplId) {
  return "buff" + std::to_string(static_cast<int>(map)) + "_" + std::to_string(cityId) + "_" +
         std::to_string(buffTmplId);
}

}  // namespace game
