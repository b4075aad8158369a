#pragma once
#include "game/component/opening.h"
#include "game/constant/window_type.h"

namespace game {

struct HorseAndRider {
  i32 horseId = 0;
  i32 HorseHero = 0;  // heroID of its rider; 0: none
};
inline constexpr Opening<HorseAndRider> RIDER_OF_HORSE{WindowType::WINDOW_HORSE_SELECT_HERO};

}  // namespace game
