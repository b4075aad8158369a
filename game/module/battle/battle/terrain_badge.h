#pragma once
#include "game/module/battle/battle/battle_part.h"

namespace game {

// The terrain of a battle, as a picture that tells its name when touched.
class TerrainBadge final : public BattlePart {
 public:
  TerrainBadge();
  void show(i32 terrain);  // nothing for a number that names none

 private:
  GImage* picture_;
};

}  // namespace game
