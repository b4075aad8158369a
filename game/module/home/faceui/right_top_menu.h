#pragma once
#include "game/module/home/faceui/face_menu.h"

namespace game {

// Entries that need the lord's attention: palace affairs, aims, and the next function that will open.
class RightTopMenu final : public FaceMenu {
 public:
  RightTopMenu();

 private:
  void showDock();
};

}  // namespace game
