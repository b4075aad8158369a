#pragma once
#include "game/net/family.h"

namespace game {

struct WorldBuffRewardData {
  i32 icon = 0;
  i32 effectTime = 0;
  Extra extraInfo;
  FIELDS(icon, effectTime, extraInfo)
};

struct WorldRewardInfosData {
  List<WorldBuffRewardData> buffs;
  List<BonusInfoData> bonusInfos;
  i32 goldCost = 0;
  Extra extraInfo;
  FIELDS(buffs, bonusInfos, goldCost, extraInfo)
};

namespace WorldRewardState {
inline constexpr i32 ON_OFFER = 0, CLAIMED = 1;
}

namespace WorldrewardCGMessage {
REQUEST(14647, CG_REQ_WORLD_REWARD_PANEL);
REQUEST(14649, CG_WORLD_REWARD);
// Provisional: the width, as the answer carries this flag.
REQUEST(14650, CG_WORLD_REWARD_CHECK_BUFF, i8 isFree);
}  // namespace WorldrewardCGMessage

namespace WorldrewardGCMessage {
// The free variant stands first, the paid one second. rewardState: WorldRewardState.
REPLY(14648, GC_WORLD_REWARD_PANEL, List<WorldRewardInfosData> rewards, i32 rewardState, Extra extraInfo);
REPLY(14651, GC_WORLD_REWARD_CHECK_BUFF, i8 isFree, i8 isPrompt, Markup promptBuff, Extra extraInfo);
}  // namespace WorldrewardGCMessage

namespace ApplicationCMD {
using namespace WorldrewardGCMessage;
}
}  // namespace game
