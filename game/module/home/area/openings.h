#pragma once
#include "game/component/opening.h"
#include "game/constant/window_type.h"

namespace game {

// The dialog that boosts the output of a district, by its area type.
inline constexpr Opening<i32> BOOST_OF_AREA{WindowType::WINDOW_IN_COME};

}  // namespace game
