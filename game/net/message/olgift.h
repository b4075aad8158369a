// Gifts for staying online.
#pragma once
#include "game/net/family.h"

namespace game {

namespace OlgiftCGMessage {
// Provisional: empty, as the requests for other panels.
REQUEST(CG_OLGIFT_PANEL);
REQUEST(CG_OLGIFT_BASE_REWARD);
REQUEST(CG_OLGIFT_EXTRA_REWARD);
}  // namespace OlgiftCGMessage

namespace OlgiftGCMessage {
REPLY(GC_OLGIFT_EXTRA_REWARD_PANEL, Markup desc, List<BonusInfoData> bonuses, Extra extraInfo);
// state 3: finished.
REPLY(GC_OLGIFT_PANEL, Markup desc, List<BonusInfoData> bonuses, List<BonusInfoData> extraReward,
      i32 countDown, i32 state, i32 extraRewardState, Extra extraInfo);
REPLY(GC_OLGIFT_COUNTDOWN, i32 countDown, Extra extraInfo);
REPLY(GC_OLGIFT_LAST_CLOSE_PANEL, i32 state, Extra extraInfo);
}  // namespace OlgiftGCMessage

namespace ApplicationCMD {
using namespace OlgiftGCMessage;
}
}  // namespace game
