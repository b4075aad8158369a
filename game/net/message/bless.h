// The daily prayer.
#pragma once
#include "game/net/family.h"

namespace game {

namespace PrayState {
inline constexpr i32 MAY_PRAY = 1, WAITING = 2, ANSWERED = 3;
}

namespace BlessCGMessage {
REQUEST(16460, CG_BLESS_PANEL);
REQUEST(16462, CG_BLESS_REWARD);
REQUEST(16463, CG_BLESS_FUNC_OPEN_REWARD);
// Provisional: the width of the ids, each the "id" in the extraInfo of a reward.
REQUEST(16464, CG_BLESS, List<i32> ids);
}  // namespace BlessCGMessage

namespace BlessGCMessage {
// state: PrayState. blessRewardTypes: how many rewards are picked.
// Provisional: which of the six numbers is which, and the order of the two lists.
REPLY(16461, GC_BLESS_PANEL, i32 state, i32 days, i32 cycle, i8 hasFuncOpenReward,
      List<BonusInfoData> bonuses, List<BonusInfoData> extraBonus, Text desc, i32 charge,
      i32 blessRewardTypes, Extra extraInfo);
}  // namespace BlessGCMessage

namespace ApplicationCMD {
using namespace BlessGCMessage;
}
}  // namespace game
