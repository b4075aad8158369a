// Rewards for newcomers: for kills, for the first recharge and for reaching targets.
#pragma once
#include "game/net/message/reward_brief.h"
#include "game/net/states.h"

namespace game {

struct ClearanceInfoData {
  i8 state = 0;  // Provisional: RewardState; only that claimed ones are sorted to the end is known
  i32 headId = 0;
  Text name;
  i32 count = 0;
  Extra extraInfo;
  FIELDS(state, headId, name, count, extraInfo)
};

struct ChargePrizeInfoData {
  i8 prizeType = 0;  // PrizeType
  Text iconId;
  i32 amount = 0;
  Text name;
  Extra extraInfo;
  FIELDS(prizeType, iconId, amount, name, extraInfo)
};

struct ChallengeRewardInfoData {
  i8 state = 0;  // RewardStateFrom1
  i16 rewardReason = 0;
  i32 index = 0;
  Text name;
  List<RewardBriefData> briefs;
  i8 accomplish = 0;
  Extra extraInfo;
  FIELDS(state, rewardReason, index, name, briefs, accomplish, extraInfo)
};

// The first recharge is still to come, its reward waits, or everything is claimed.
namespace FirstChargeState {
inline constexpr i32 STATE_VERY = 1, STATE_REWARD = 2, STATE_COMPLETE = 3;
}

namespace EngageCGMessage {
// Provisional: names its row by the only id that a row has.
REQUEST(9134, CG_REWARD_CLEARANCE, i32 headId);
REQUEST(9136, CG_CLEARANCE_PANEL);
REQUEST(9138, CG_FIRST_CHARGE);
REQUEST(9140, CG_FIRST_CHARGE_PRIZE);
}  // namespace EngageCGMessage

namespace EngageGCMessage {
REPLY(9135, GC_CLEARANCE_PANEL, i32 leftTime, List<i32> calibers, i32 curCaliber,
      List<ClearanceInfoData> infoes, Extra extraInfo);
REPLY(9137, GC_ADD_MOUNT_NOTICE, i32 amount, Extra extraInfo);
// state: FirstChargeState.
REPLY(9139, GC_FIRST_CHARGE_PANEL, i32 state, Text title, Text content, List<ChargePrizeInfoData> prizes,
      Extra extraInfo);
// panelId: 1 weapon level, 2 challenge level, 3 fog, 4 barracks.
REPLY(9141, GC_CHALLENGE_REWARD_PANEL, i16 panelId, i32 leftTime, Text title,
      List<ChallengeRewardInfoData> rewards, i8 curPost, Extra extraInfo);
}  // namespace EngageGCMessage

namespace ApplicationCMD {
using namespace EngageGCMessage;
}
}  // namespace game
