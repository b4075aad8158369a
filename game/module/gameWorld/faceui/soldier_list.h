#pragma once
#include "game/component/group.h"

namespace game {

// The fighting heroes and how full their ranks are.
class SoldierList final : public Group {
 public:
  SoldierList();

 private:
  GList* heroes_;
};

}  // namespace game
