/*
 * Declares the opening through which a caller hands a CityData to the WINDOW_RIBE_FOREIGN window.
 */
#pragma once
#include "game/component/opening.h"
#include "game/constant/window_type.h"
#include "game/model/world/road_manager.h"

namespace game {

inline constexpr Opening<CityData> DIPLOMACY_WITH_TRIBE{WindowType::WINDOW_RIBE_FOREIGN};

}  // namespace game
