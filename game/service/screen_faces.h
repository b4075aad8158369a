#pragma once
#include "game/constant/screen_type.h"

namespace game {

// Which permanent elements are visible on a screen.
struct ScreenFaces {
  bool header = false;
  bool shared = false;  // menus, chat line and announcements
  bool soldiers = false;
  bool top = false;   // the menu at the top
  bool home = false;  // elements that only the home city has
};
ScreenFaces facesOf(i32 screenID);

}  // namespace game
