#pragma once
#include "game/net/family.h"

namespace game {

struct KingRewardModelData {
  Text rewardID;
  Text rewardName;
  i32 leftTimeInSeconds = 0;
  Extra extraInfo;
  FIELDS(rewardID, rewardName, leftTimeInSeconds, extraInfo)
};

// Provisional.
namespace GiftStatus {
inline constexpr i16 WAITING = 0, TAKEN = 1;
}

struct PrizeInfoData {
  Text id;
  Text title;
  Markup prizeDesc;
  i16 status = 0;  // GiftStatus
  Extra extraInfo;
  FIELDS(id, title, prizeDesc, status, extraInfo)
};

// What a privilege level of the store gives.
struct TencentPrizeModelData {
  List<Text> bonuses;
  i32 vipLevel = 0;
  Extra extraInfo;
  FIELDS(bonuses, vipLevel, extraInfo)
};

namespace PrizeCGMessage {
REQUEST(4429, CG_REQUEST_KING_REWARDS);
// Provisional: as the answer names the reward.
REQUEST(4428, CG_GET_KING_REWARD, Text rewardID);
REQUEST(4424, CG_PRIZE_LIST);
REQUEST(4426, CG_GET_PRIZE, Text id);
}  // namespace PrizeCGMessage

namespace PrizeGCMessage {
REPLY(4430, GC_GET_KING_REWARD_RESULT, Text rewardID, Extra extraInfo);
REPLY(4431, GC_KING_REWARDS, Text kingName, i32 kingIcon, List<KingRewardModelData> rewards, Extra extraInfo);
// Provisional: the names in these four.
REPLY(4425, GC_PRIZE_LIST, List<PrizeInfoData> prizes, Extra extraInfo);
// status: GiftStatus; any other than TAKEN is a refusal.
REPLY(4427, GC_GET_PRIZE, Text id, i16 status, Extra extraInfo);
REPLY(4434, GC_TENCENT_PRIZE_LIST, i8 isVip, i16 vipLevel, i8 isYearVip, i8 dailyReceived, i8 yearReceived,
      i8 newbieReceived, List<TencentPrizeModelData> prizes, TencentPrizeModelData yearPrize,
      Extra extraInfo);
REPLY(4435, GC_GET_TENCENT_PRIZE_RESULT, i8 prizeType, i8 result, Extra extraInfo);
}  // namespace PrizeGCMessage

namespace ApplicationCMD {
using namespace PrizeGCMessage;
}  // namespace ApplicationCMD
}  // namespace game
