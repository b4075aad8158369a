/*
 * Sets up the opening of the conquest window with a text.
 */
#pragma once
#include "game/component/opening.h"
#include "game/constant/window_type.h"

namespace game {

inline constexpr Opening<Text> CONQUEST_WITH_PRIZE{WindowType::WINDOW_CONQUER_BATTLE_MASK};

}  // namespace game
