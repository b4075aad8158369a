#pragma once
#include "game/net/family.h"

namespace game {

namespace VipbirthdaygiftCGMessage {
REQUEST(CG_VIP_BIRTHDAY_INFO);
REQUEST(CG_SET_VIP_BIRTHDAY, i8 month, i8 day);
REQUEST(CG_GET_VIP_BIRTHDAY_REWARD);
}  // namespace VipbirthdaygiftCGMessage

namespace VipbirthdaygiftGCMessage {
// month and day are 0 while no birthday is recorded.
REPLY(GC_VIP_BIRTHDAY_INFO, i8 month, i8 day, i8 canReceive, i16 leftDay, List<BonusInfoData> rewardDetails,
      i32 leftTime, Extra extraInfo);
REPLY(GC_SET_VIP_BIRTHDAY, i8 result, Extra extraInfo);
REPLY(GC_GET_VIP_BIRTHDAY_REWARD, i8 result, Extra extraInfo);
}  // namespace VipbirthdaygiftGCMessage

namespace ApplicationCMD {
using namespace VipbirthdaygiftGCMessage;
}
}  // namespace game
