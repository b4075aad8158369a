#pragma once
#include "game/common/managers/ui_face_manager.h"
#include "game/module/gameWorld/faceui/face_menu.h"

namespace game {

// What a lord needs now and then, behind one button. Its list opens upwards.
class MainMenu final : public FaceMenu, public IMainMenu {
 public:
  MainMenu();
  void reset() override { closeList(); }
};

// What the other edges hold.
class TopMenu final : public FaceMenu {
 public:
  TopMenu();
};
class RightBottomMenu final : public FaceMenu {
 public:
  RightBottomMenu();
};
class LeftBottomMenu final : public FaceMenu {
 public:
  LeftBottomMenu();
};

}  // namespace game
