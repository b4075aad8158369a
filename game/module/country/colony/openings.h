/*
 * Ties WorldCityInfoData to the window WINDOW_TUANTIAN in one compile-time constant.
 */
#pragma once
#include "game/component/opening.h"
#include "game/constant/window_type.h"
#include "game/net/message/world.h"

namespace game {

inline constexpr Opening<WorldCityInfoData> COLONY_OF_CITY{WindowType::WINDOW_TUANTIAN};

}  // namespace game
