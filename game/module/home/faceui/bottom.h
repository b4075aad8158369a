#pragma once
#include "engine/controls/tab_bar.h"
#include "game/component/group.h"

namespace game {

// The bar at the bottom with the buttons for the three main screens.
class Bottom final : public Group {
 public:
  Bottom();

 private:
  void fit();
  void onTabChange();
  void selectScreen(i32 screenID);
  void checkOpening();

  GImage* background_ = nullptr;
  TabBar* tabBar = nullptr;
  TimerId opening_ = 0;
};

}  // namespace game
