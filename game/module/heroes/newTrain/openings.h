#pragma once
#include "game/component/opening.h"
#include "game/constant/window_type.h"

namespace game {

// The purpose for which a hero is selected. The dialog sends the request.
struct HeroTarget {
  static constexpr i32 NEWTRAINSELECT = 0, WEAPONSOULSELECT = 1;
  i32 id = -1;  // of the slot on the drill field, or of the weapon soul
  i32 kind = NEWTRAINSELECT;
};
inline constexpr Opening<HeroTarget> HERO_FOR_TARGET{WindowType::WINDOW_SELECT_HERO};

}  // namespace game
