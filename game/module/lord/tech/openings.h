#pragma once
#include "game/component/opening.h"
#include "game/constant/window_type.h"
#include "game/net/message/technology.h"

namespace game {

inline constexpr Opening<i32> TECHS_AT{WindowType::WINDOW_TECH};  // argument: id of the selected tech
inline constexpr Opening<TechnologyInfoData> INJECTION_INTO_TECH{WindowType::WINDOW_TECH_REGIST};

}  // namespace game
