#pragma once
#include "game/module/home/faceui/face_menu.h"
#include "game/service/ui_face_manager.h"

namespace game {

// Rarely used functions behind a single button, whose list opens upwards.
class MainMenu final : public FaceMenu, public IMainMenu {
 public:
  MainMenu();
  void reset() override { closeList(); }
};

// The menu at the top.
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
