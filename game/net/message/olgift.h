// Gifts for staying online.
#pragma once
#include "game/net/family.h"

namespace game {

namespace OnlineGiftState {
inline constexpr i32 FINISHED = 3;
}

namespace OlgiftCGMessage {
// Provisional: empty, as the requests for other panels.
REQUEST(16513, CG_OLGIFT_PANEL);
REQUEST(16514, CG_OLGIFT_BASE_REWARD);
REQUEST(16515, CG_OLGIFT_EXTRA_REWARD);
}  // namespace OlgiftCGMessage

namespace OlgiftGCMessage {
REPLY(16516, GC_OLGIFT_EXTRA_REWARD_PANEL, Markup desc, List<BonusInfoData> bonuses, Extra extraInfo);
// state: OnlineGiftState.
REPLY(16517, GC_OLGIFT_PANEL, Markup desc, List<BonusInfoData> bonuses, List<BonusInfoData> extraReward,
      i32 countDown, i32 state, i32 extraRewardState, Extra extraInfo);
REPLY(16518, GC_OLGIFT_COUNTDOWN, i32 countDown, Extra extraInfo);
REPLY(16519, GC_OLGIFT_LAST_CLOSE_PANEL, i32 state, Extra extraInfo);
}  // namespace OlgiftGCMessage

namespace ApplicationCMD {
using namespace OlgiftGCMessage;
}
}  // namespace game
