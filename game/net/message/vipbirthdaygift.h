#pragma once
#include "game/net/family.h"

namespace game {

namespace VipbirthdaygiftCGMessage {
REQUEST(18156, CG_VIP_BIRTHDAY_INFO);
REQUEST(18158, CG_SET_VIP_BIRTHDAY, i8 month, i8 day);
REQUEST(18160, CG_GET_VIP_BIRTHDAY_REWARD);
}  // namespace VipbirthdaygiftCGMessage

namespace VipbirthdaygiftGCMessage {
// month and day are 0 while no birthday is recorded.
REPLY(18157, GC_VIP_BIRTHDAY_INFO, i8 month, i8 day, i8 canReceive, i16 leftDay,
      List<BonusInfoData> rewardDetails, i32 leftTime, Extra extraInfo);
REPLY(18159, GC_SET_VIP_BIRTHDAY, i8 result, Extra extraInfo);
REPLY(18161, GC_GET_VIP_BIRTHDAY_REWARD, i8 result, Extra extraInfo);
}  // namespace VipbirthdaygiftGCMessage

namespace ApplicationCMD {
using namespace VipbirthdaygiftGCMessage;
}
}  // namespace game
