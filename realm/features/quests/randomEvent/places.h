#pragma once
#include "realm/features/world/map/maps.h"
#include "realm/server/kept.h"

namespace realm {

struct Surroundings {
  i32 capital = 0;  // the capital for which the list was calculated
  List<i32> cities;
};

// Returns the cities of the home map, sorted by their distance from the player's capital, which is the first.
// The list is cached, because it is needed after every request.
inline const List<i32>& citiesFromCapital(Session& player) {
  const Map& map = mapOf(player);
  const i32 capital = capitalOf(player, map);
  auto& [around, cities] = kept<Surroundings>(player, "surroundings");
  if (around == capital) return cities;
  around = capital;
  cities = {capital};
  for (std::size_t i = 0; i < cities.size(); ++i)
    for (i32 next : map.files->neighbours(cities[i]))
      if (std::ranges::count(cities, next) == 0) cities.push_back(next);
  return cities;
}

}  // namespace realm
