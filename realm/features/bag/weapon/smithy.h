#pragma once
#include "engine/core/random.h"
#include "realm/server/belongings.h"

namespace realm {

inline constexpr i16 kSteel = 5, kPurifiedSteel = 11;                  // capital types
inline constexpr i32 WEAPON_BLUEPRINT = 160101, BLUEPRINT_RAID = 102;  // and where it is found

// How many times a stroke of the hammer counts: mostly once.
inline i32 luckyStroke() { return randomBelow(5) == 0 ? 2 + static_cast<i32>(randomBelow(2)) : 1; }

i32 weaponStars(Session& player);  // the grades of all his weapons

// The god suits, which beasts guard as well. Their numbers begin at 0.
inline constexpr const char* kGodSuits[] = {"Azure Dragon | 青龙神装", "White Tiger | 白虎神装",
                                            "Vermilion Bird | 朱雀神装"};
inline constexpr i32 kGodSuitIcon = 90051, kGodSuitStars = 4;  // the first of their pictures
i32 starsOfGodSuit(Session& player, i32 suit);                 // none until it is composed

}  // namespace realm
