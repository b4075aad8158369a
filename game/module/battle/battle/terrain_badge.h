#pragma once
#include "game/module/battle/battle/battle_part.h"

namespace game {

// A picture of the battle's terrain; a touch shows its name.
class TerrainBadge final : public BattlePart {
 public:
  TerrainBadge();
  void show(i32 terrain);  // hidden for an unknown terrain

 private:
  GImage* picture_ = nullptr;
};

}  // namespace game
