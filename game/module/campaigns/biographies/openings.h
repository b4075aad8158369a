/*
 * Declares the opening of the biographies window by a biography's id.
 */
#pragma once
#include "game/component/opening.h"
#include "game/constant/window_type.h"

namespace game {

inline constexpr Opening<i32> BIOGRAPHY_BY_ID{WindowType::WINDOW_BIOGRAPHIES};

}  // namespace game
