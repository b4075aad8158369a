#pragma once
#include "practice/features/world/map/maps.h"

namespace practice {

// The cities of the home map by their distance from the lord's capital, which is the first.
inline List<i32> citiesFromCapital(Session& player) {
  const Map& map = mapOf(player);
  List<i32> cities{capitalOf(player, map)};
  for (std::size_t i = 0; i < cities.size(); ++i)
    for (i32 next : map.files->neighbours(cities[i]))
      if (std::ranges::count(cities, next) == 0) cities.push_back(next);
  return cities;
}

}  // namespace practice
