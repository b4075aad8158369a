// Rewards for recharging day after day.
#pragma once
#include "game/net/family.h"
#include "game/net/states.h"

namespace game {

namespace ContinueveryCGMessage {
REQUEST(9142, CG_OPEN_CR_BONUS_PANEL);
// Provisional: names the day as the answers do.
REQUEST(9145, CG_RECEIVE_CR_BONUS, i8 dayIndex);
}  // namespace ContinueveryCGMessage

namespace ContinueveryGCMessage {
// One bonus and one state for each day; extraInfo describes the hero.
REPLY(9143, GC_CR_BONUS_INFOS, i8 dayIndex, i32 leftTime, List<BonusInfoData> bonuses, List<i8> states,
      Extra extraInfo);
// Provisional: state, and the states of the days, are those of RewardStateFrom1.
REPLY(9144, GC_CR_BONUS_INFO, i8 state, BonusInfoData bonus, i8 dayIndex, Extra extraInfo);
}  // namespace ContinueveryGCMessage

namespace ApplicationCMD {
using namespace ContinueveryGCMessage;
}
}  // namespace game
