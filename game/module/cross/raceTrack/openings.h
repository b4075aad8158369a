/*
 * Names the window that shows a race's winner and fixes its argument type.
 */
#pragma once
#include "game/component/opening.h"
#include "game/constant/window_type.h"
#include "game/net/message/horserace.h"

namespace game {

inline constexpr Opening<RaceResultData> WINNER_OF_RACE{WindowType::WINDOW_HORSE_RESULT_GUANJUN};

}  // namespace game
