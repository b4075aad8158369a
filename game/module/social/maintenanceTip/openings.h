/*
 * Ties the window to its data, so that whoever opens it passes a list of notices.
 */
#pragma once
#include "game/component/opening.h"
#include "game/constant/window_type.h"
#include "game/net/message/common.h"

namespace game {

inline constexpr Opening<List<GameNoticeData>> MAINTENANCE_NOTES{WindowType::WINDOW_MAINTENANCE_TIP};

}  // namespace game
