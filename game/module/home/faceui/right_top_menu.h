#pragma once
#include "game/module/home/faceui/face_menu.h"

namespace game {

// What asks for the lord's attention: affairs of the palace, aims, and the function that opens next.
class RightTopMenu final : public FaceMenu {
 public:
  RightTopMenu();

 private:
  void showDock();
};

}  // namespace game
