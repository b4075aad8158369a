// Rewards for logging in day after day.
#pragma once
#include "game/net/family.h"
#include "game/net/states.h"

namespace game {

// Provisional.
namespace ContinuousTrack {
inline constexpr i32 ELITE = 1, SUPER = 2;
}

struct ContinuousRewardData {
  i32 day = 0;
  i32 cbType = 0;       // ContinuousTrack
  i32 rewardState = 0;  // Provisional: RewardState
  List<BonusInfoData> bonusInfos;
  Extra extraInfo;
  FIELDS(day, cbType, rewardState, bonusInfos, extraInfo)
};

namespace BonusActivation {
inline constexpr i32 MISSED = 0, ON_OFFER = 1, ACTIVATED = 2;
}

namespace ContinuousbonusCGMessage {
REQUEST(18739, CG_CONTINUOUS_BONUS_PANEL);
REQUEST(18741, CG_CONTINUOUS_BONUS_SUPER_ACTIVE);
REQUEST(18742, CG_CONTINUOUS_BONUS_RECEIVE_REWARD, i32 dayIndex, i32 rewardType);
}  // namespace ContinuousbonusCGMessage

namespace ContinuousbonusGCMessage {
// activationState: BonusActivation. prizeTime above 0: the time to pick up rewards runs.
REPLY(18740, GC_CONTINUOUS_BONUS_PANEL, i32 endTime, i32 loginDay, i32 currentDiamond, i32 diamondCost,
      i32 activationState, List<ContinuousRewardData> eliteReward, List<ContinuousRewardData> superReward,
      i8 prizeTime, i32 endPrizeTime, Extra extraInfo);
}  // namespace ContinuousbonusGCMessage

namespace ApplicationCMD {
using namespace ContinuousbonusGCMessage;
}
}  // namespace game
