#pragma once
#include "realm/features/world/map/maps.h"

namespace realm {

// Returns the provisions that a city produces for its country.
inline i32 outputOf(const CityData& city) {
  return city.terrain >= BattleType::TERRAIN_CITY && city.terrain != BattleType::TERRAIN_FOREST ? 600 : 300;
}

}  // namespace realm
