/*
 * Declares the opening that hands a finished quest's bonus to the reward window.
 */
#pragma once
#include "game/component/opening.h"
#include "game/constant/window_type.h"
#include "game/model/quest_bonus_queue.h"

namespace game {

inline constexpr Opening<QuestBonusData> REWARD_OF_QUEST{WindowType::WINDOW_QUEST_REWARD};

}  // namespace game
