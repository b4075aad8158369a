#pragma once
#include "game/net/family.h"
#include "game/net/states.h"

namespace game {

struct PrizePoolBonusData {
  i32 prizeId = 0;
  List<BonusInfoData> bonusInfos;
  i32 rewardState = 0;  // 0: still in the pool
  Extra extraInfo;
  FIELDS(prizeId, bonusInfos, rewardState, extraInfo)
};

namespace PrizepoolCGMessage {
// Provisional: the widths, as those of the wheels. option: DrawOption.
REQUEST(16037, CG_PRIZE_POOL, i32 intentionId, i8 option);
}  // namespace PrizepoolCGMessage

namespace PrizepoolGCMessage {
// state: DrawPhase.
REPLY(16036, GC_PRIZE_POOL_PANEL, i32 intentionId, i32 countDown, List<PrizePoolBonusData> rewards,
      i32 leftCoin, i32 coinCost, i32 prizeIndex, i8 state, Extra extraInfo);
}  // namespace PrizepoolGCMessage

namespace ApplicationCMD {
using namespace PrizepoolGCMessage;
}
}  // namespace game
