#pragma once
#include "game/constant/screen_type.h"

namespace game {

// What stands above a screen.
struct ScreenFaces {
  bool header = false;
  bool shared = false;  // the menus, the chat line and the announcements
  bool soldiers = false;
  bool top = false;   // the menu at the upper edge
  bool home = false;  // what only the home city has
};
ScreenFaces facesOf(i32 screenID);

}  // namespace game
