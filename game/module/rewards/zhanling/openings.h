/*
 * Declares the typed opening that carries the special reward from ZhanlingTab to
 * ZhanlingCharacterPanel.
 */
#pragma once
#include "game/component/opening.h"
#include "game/constant/window_type.h"
#include "game/net/message/battletoken.h"

namespace game {

inline constexpr Opening<SpecialRewardData> LOOK_OF_SPECIAL{WindowType::WINDOW_ZHANLING_XINGXIANG};

}  // namespace game
