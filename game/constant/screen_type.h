/*
 * Numbers the screens so that code can compare and store the current one as a plain integer, and
 * lists those on which armies march. A screen added to the march maps has to be entered in the
 * array as well, since nothing derives it from the ids.
 */
#pragma once
#include "engine/core/types.h"

namespace game {
using namespace engine;

// The ids of the screens; -1: no screen.
namespace ScreenType {

// The ids run from 1 to 33 without a gap and then jump to 41 and 42. The compiler accepts two
// constants with the same value, so check that a new number is free.
inline constexpr i32 LOADING_SCREEN = 1, QUICK_LOGIN_SCREEN = 2, CREATE_ROLE_SCREEN = 3, GAMEWORLD_SCREEN = 4,
                     BATTLE_SCREEN = 5, MISSION_SCREEN = 6, WORLD_SCREEN = 7, ARENA_SCREEN = 8,
                     CROSS_WORLD_SCREEN = 9, SUPREME_SCREEN = 10, CROSS_COUNTRY_SCREEN = 11,
                     CROSS_WORLD_FAR_ARMY_SCREEN = 12, BIOGRAPHIES_SCREEN = 13, RESOURCE_WORLD_SCREEN = 14,
                     CROSS_TRAINING_SCREEN = 15, CREATE_ROLE_WINDOW_NEW = 16, SELECT_FORCE_WINDOW_NEW = 17,
                     ACTIVITY_SCREEN = 18, RACETRACK_SCREEN = 19, IOS_TAKE_SCREEN = 20, WANGCHAO_SCREEN = 21,
                     CROSSTEAM_SCREEN = 22, RANKRACE_SCREEN = 23, CROSSALLIANCE_SCREEN = 24,
                     PRIOR_ORDER_SCREEN = 25, COLORGIFT_SCREEN = 26, DREAMLAND_SCREEN = 27,
                     LUCKYLOTTO_SCREEN = 28, CROSS_TOURNAMENT_SCREEN = 29, JIE_LIANGDAO_SCREEN = 30,
                     CROSS_JIUDING_SCREEN = 31, CROSS_JIUDING_WAR_RULE_SCREEN = 32, JIAJIE_SCREEN = 33,
                     GAMEWORLD_SCREEN_PALACE = 41, MAIN_CITY = 42;

// The maps on which armies march.
inline constexpr i32 MARCH_MAP_ARRAY[] = {
    WORLD_SCREEN,     CROSS_WORLD_SCREEN,   CROSS_WORLD_FAR_ARMY_SCREEN, WANGCHAO_SCREEN,
    CROSSTEAM_SCREEN, CROSS_COUNTRY_SCREEN, CROSSALLIANCE_SCREEN};

}  // namespace ScreenType
}  // namespace game
