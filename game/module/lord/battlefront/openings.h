#pragma once
#include "game/component/opening.h"
#include "game/constant/window_type.h"

namespace game {

struct SkillHeroes {
  i32 heroNumMax = 0;
  List<Text> heroArr;  // ids of the selected heroes, oldest first
};
inline constexpr Opening<SkillHeroes> HEROES_OF_FORMATION_SKILL{WindowType::WINDOW_BATTLE_FRONT_SET_HERO};

}  // namespace game
