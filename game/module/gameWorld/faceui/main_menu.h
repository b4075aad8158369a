#pragma once
#include "game/common/managers/ui_face_manager.h"
#include "game/module/gameWorld/faceui/face_menu.h"

namespace game {

// The features that a lord uses all day, in a row that can be folded away.
class MainMenu final : public FaceMenu, public IMainMenu {
 public:
  MainMenu();
  void reset() override { fold(false); }

 private:
  void fold(bool isFolded);
  bool isFolded_ = false;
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
