/*
 * Names the granary dialogs that need a value to open, with the type of that value.
 */
#pragma once
#include "game/component/opening.h"
#include "game/constant/window_type.h"

namespace game {

struct Harvest {
  i32 room = 0, output = 0;
};
inline constexpr Opening<i32> RELEASE_OF_GRAIN{WindowType::WINDOW_FANG_LIANG};
inline constexpr Opening<Harvest> HARVEST_INTO_STORE{WindowType::WINDOW_SHOU_LIANG};

}  // namespace game
