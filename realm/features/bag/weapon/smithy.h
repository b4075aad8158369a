#pragma once
#include "engine/core/random.h"
#include "realm/server/belongings.h"

namespace realm {

// Returns the multiplier of a hammer stroke, which is usually 1.
inline i32 luckyStroke() { return randomBelow(5) == 0 ? 2 + static_cast<i32>(randomBelow(2)) : 1; }

i32 weaponStars(Session& player);  // sum of the grades of all weapons

// The names of the god suits, numbered from 0. Beasts guard them in another feature.
inline constexpr const char* GOD_SUITS[] = {"Azure Dragon | 青龙神装", "White Tiger | 白虎神装",
                                            "Vermilion Bird | 朱雀神装"};
inline constexpr i32 GOD_SUIT_ICON = 90051, GOD_SUIT_STARS = 4;  // GOD_SUIT_ICON: the first of their pictures
i32 starsOfGodSuit(Session& player, i32 suit);                   // 0 until the suit is composed
void countGuardedSuits(Session& player);                         // after a change of them

}  // namespace realm
