#pragma once
#include <array>

#include "game/component/opening.h"
#include "game/constant/window_type.h"

namespace game {

// A city in another country's area, and the two through which the way there may lead.
struct Intersection {
  struct City {
    i32 id = 0;
    Text name;
  };
  std::array<City, 2> crossings;
  City destination;
};
inline constexpr Opening<Intersection> WAY_TO_CITY{WindowType::WINDOW_INTERSECTION_SELECT_DIALOG};

inline constexpr Opening<i32> LIMITS_OF_CITY{WindowType::WINDOW_STRATEGY_LIMIT_DIALOG};

}  // namespace game
