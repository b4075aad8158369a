#pragma once
#include "game/module/home/faceui/face_menu.h"

namespace game {

// What the menus over the city hold, in the order in which it stands there.
extern const std::span<const FaceEntry> MAIN_ENTRIES, TOP_ENTRIES, RIGHT_BOTTOM_ENTRIES, LEFT_BOTTOM_ENTRIES,
    KAKAO_ENTRIES;  // on its channels, after those at the bottom left

}  // namespace game
