#pragma once
#include "game/component/g_list.h"
#include "game/component/group.h"

namespace game {

// The fighting heroes with their remaining troops.
class SoldierList final : public Group {
 public:
  SoldierList();

 private:
  void showHeroes();
  GList* heroes_ = nullptr;
};

}  // namespace game
