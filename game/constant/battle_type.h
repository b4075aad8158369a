#pragma once
#include "engine/core/types.h"

namespace game {
using namespace engine;

namespace BattleType {

// What a hero does on a map: any of these together.
inline constexpr i32 SOLDIER_STATE_MOVE = 1, SOLDIER_STATE_BATTLE = 2, SOLDIER_STATE_IDLE = 4,
                     SOLDIER_STATE_RECRUIT = 8, SOLDIER_STATE_BLOC = 16, SOLDIER_STATE_SLAVE = 32,
                     SOLDIER_STATE_AUTO_ATK = 64, SOLDIER_STATE_AUTO_DEF = 128;

constexpr bool checkSoldierState(i32 state, i32 bits) { return (state & bits) == bits; }

// Of a role, a city, a hero or a force; the same number everywhere. Empty for a number that names none.
Text getCountryName(i32 country);

}  // namespace BattleType
}  // namespace game
