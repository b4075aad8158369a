#pragma once
#include "game/net/family.h"

namespace game {

// What the shop of a round sells.
struct GoodsInformationMsgData {
  i32 goodsId = 0;
  i32 getLuckyValue = 0;
  i32 cost = 0;
  i32 buyNum = 0;
  i32 maxNum = 0;
  i32 totalBuyNum = 0;
  List<BonusInfoData> bonuses;
  Extra extraInfo;
  FIELDS(goodsId, getLuckyValue, cost, buyNum, maxNum, totalBuyNum, bonuses, extraInfo)
};

struct RewardInformationMsgData {
  i32 sellNum = 0;
  Text accumulateNum;
  List<BonusInfoData> bonuses;
  Extra extraInfo;
  FIELDS(sellNum, accumulateNum, bonuses, extraInfo)
};

// Somebody who may be drawn.
struct BrocadeCarpInformationMsgData {
  Text brocadeCarpName;
  i32 brocadeCarpIcon = 0;
  Extra extraInfo;
  FIELDS(brocadeCarpName, brocadeCarpIcon, extraInfo)
};

namespace CarpRound {
inline constexpr i32 STATE_SALE = 1, STATE_WAIT_CARP = 2, STATE_EXTRACT = 3, STATE_SHOW = 4,
                     STATE_NEXT_ROUND = 5, STATE_SUPER_WAIT = 6, STATE_SUPER_EXTRACT = 7, STATE_ENDING = 8,
                     STATE_SUPER_PRE = 9, STATE_SALE_ENDING = 10;
}

// Provisional: which of the single values is which has not been confirmed.
struct RoundInformationMsgData {
  i32 round = 0;
  i32 state = 0;  // CarpRound
  i32 luckyValue = 0;
  i32 totalLuckyValue = 0;
  i32 leftTime = 0;   // milliseconds
  i8 freeReward = 0;  // 1: the free box has been opened
  Text percentage;
  Text brocadeCarpName;
  i32 brocadeCarpIcon = 0;
  List<GoodsInformationMsgData> goodsInformation;
  List<RewardInformationMsgData> rewardInformation;
  List<BrocadeCarpInformationMsgData> randomBrocadeCarp;
  FIELDS(round, state, luckyValue, totalLuckyValue, leftTime, freeReward, percentage, brocadeCarpName,
         brocadeCarpIcon, goodsInformation, rewardInformation, randomBrocadeCarp)
};

namespace CrossbrocadecarpCGMessage {
// Provisional: the arguments stand in the order of their callers, with the widths that the answers give them.
// Round 0 is the present one.
REQUEST(18421, CG_BROCADE_CARP_BASE_PANEL, i32 round);
REQUEST(18424, CG_BROCADE_CARP_FREE_REWARD);
}  // namespace CrossbrocadecarpCGMessage

namespace CrossbrocadecarpGCMessage {
REPLY(18422, GC_BROCADE_CARP_BASE_NOT_BEGIN_PANEL, Markup desc, i32 distanceStartTime, Extra extraInfo);
REPLY(18423, GC_BROCADE_CARP_BASE_PANEL, RoundInformationMsgData round, Extra extraInfo);
REPLY(18425, GC_BROCADE_CARP_FREE_REWARD, i8 result, Extra extraInfo);
}  // namespace CrossbrocadecarpGCMessage

namespace ApplicationCMD {
using namespace CrossbrocadecarpGCMessage;
}
}  // namespace game
