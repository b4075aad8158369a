#pragma once
#include "engine/core/types.h"

namespace game {
using namespace engine;

// The interface elements that stay visible above all screens.
namespace UIFaceType {

inline constexpr i32 HEADER = 1, MAINMENU = 2, BOTTOM = 3, CHATTIP = 4, SOLDIER_LIST = 6, TOP_CONTAINER = 7,
                     ANNOUNCE = 8, QUESTTIP = 9, TRDock = 10, TOP_MENU = 11, ACTIVITY_TIP = 12,
                     RIGHT_BOTTOM_MENU = 13, LEFT_BOTTOM_MENU = 14, EVENT_TIP_ICON = 15,
                     KAKAO_BOTTOM_MENU = 16, HEADER_RIGHT = 17, AUTO_ASSIST = 18, ANNOUNCE_MARQUEE = 19,
                     SHADI_TIP = 20, LEFT_UPPER_BOTTOM_MENU = 21, LOADING_AD = 22, BAOJINA = 23;

}  // namespace UIFaceType
}  // namespace game
