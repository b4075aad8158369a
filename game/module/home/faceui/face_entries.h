#pragma once
#include "game/module/home/faceui/face_menu.h"

namespace game {

// The entries of the home screen's menus, in display order.
extern const std::span<const FaceEntry> MAIN_ENTRIES, TOP_ENTRIES, RIGHT_BOTTOM_ENTRIES, LEFT_BOTTOM_ENTRIES,
    KAKAO_ENTRIES;  // only on its channels, behind those at the bottom left

void showCountryActivities();  // on the page that is open: before or during the dynasty

}  // namespace game
