/*
 * Ties the random event window's type to the EventInfoData it is opened with.
 */
#pragma once
#include "game/component/opening.h"
#include "game/constant/window_type.h"
#include "game/net/message/randomevent.h"

namespace game {

inline constexpr Opening<EventInfoData> RANDOM_EVENT_AT_CITY{WindowType::WINDOW_RANDOM_EVENT};

}  // namespace game
