/*
 * Ties the hero window's type to the task its opener passes along.
 */
#pragma once
#include "game/component/opening.h"
#include "game/constant/window_type.h"
#include "game/net/message/taskdispatch.h"

namespace game {

inline constexpr Opening<DispatchTaskInfoData> HEROES_OF_DISPATCH{WindowType::WINDOW_DISPACHE_HERO};

}  // namespace game
