/*
 * Carries the month's recharge rebate: a bare request is answered by the sum recharged, the time
 * left and a list of tiers, each with its needed amount and bonuses.
 */
#pragma once
#include "game/net/family.h"

namespace game {

struct VipRebateInfoData {
  i32 rechargeAmount = 0;  // needed
  i8 reach = 0;            // 1: the player got there
  List<BonusInfoData> bonuses;
  Extra extraInfo;
  FIELDS(rechargeAmount, reach, bonuses, extraInfo)
};

namespace ViprebateCGMessage {
REQUEST(18209, CG_VIP_REBATE_INFO);
}
namespace ViprebateGCMessage {
REPLY(18210, GC_VIP_REBATE_INFO, i32 monthRecharge, List<VipRebateInfoData> rewards, i32 leftTime,
      Extra extraInfo);
}
namespace ApplicationCMD {
using namespace ViprebateGCMessage;
}
}  // namespace game
