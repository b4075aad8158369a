#pragma once
#include "engine/core/random.h"
#include "practice/server/belongings.h"

namespace practice {

inline constexpr i16 kSteel = 5, kPurifiedSteel = 11;  // capital types

// How many times a stroke of the hammer counts: mostly once.
inline i32 luckyStroke() { return randomBelow(5) == 0 ? 2 + static_cast<i32>(randomBelow(2)) : 1; }

i32 weaponStars(Session& player);  // the grades of all his weapons

}  // namespace practice
