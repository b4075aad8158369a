#pragma once
#include "engine/core/types.h"

namespace game {
using namespace engine;

// The activities of a country.
namespace ActivityType {
inline constexpr i32 NONE = 0, KILL_COMPETITION = 1, CITY_ATK_DEF = 2, BARBARIAN_INVADE = 3,
                     EXPAND_TERRITORY = 4, INVESTMENT = 5, EXPEDITION = 6, CLEANBAR = 7,
                     GUARDING_FRONTIER = 8, HUANGJIN_FIGHT = 11, KILL_DZ = 12, XIANGYANG_ZHAN = 15;
}
namespace ActivityStatus {
inline constexpr i32 ANNOUNCED = 0, IN_PROGRESS = 1, DECIDED = 2, OVER = 3;
}

// The phases of an event for all countries.
namespace GlobalFuncType {
inline constexpr i32 STATE_FORE_REWARD = 1, STATE_FORE_CAMP = 2, STATE_BATTLE_HUANGJIN = 3,
                     STATE_BATTLE_CITY = 4, STATE_FINAL_HUANGJIN = 5, STATE_FINAL_CITY = 6;
}

}  // namespace game
