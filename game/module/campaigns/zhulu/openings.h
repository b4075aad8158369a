#pragma once
#include "game/component/opening.h"
#include "game/constant/window_type.h"
#include "game/net/family.h"

namespace game {

inline constexpr Opening<List<BonusInfoData>> ZHULU_FIRST_REWARDS{WindowType::WINDOW_ZHULU_FIRST_REWARD};
// Selects the heroes for a stage. Without a stage, they only return to the line-up.
inline constexpr Opening<i32> ZHULU_TEAM_FOR_STAGE{WindowType::WINDOW_ZHULU_HERO_BATTLE_SELECT};

}  // namespace game
