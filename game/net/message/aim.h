// A newcomer's goals: days logged in and levels reached.
#pragma once
#include "game/net/family.h"
#include "game/net/states.h"

namespace game {

struct MultiBonus4ClientInfoData {
  i32 prizeType = 0;  // Provisional: PrizeType
  Text iconId;
  i32 amount = 0;
  Extra extraInfo;
  FIELDS(prizeType, iconId, amount, extraInfo)
};

// Serves both kinds of goal: target is a number of days when it comes with GC_AIM_SIGN and a level
// when it comes with GC_AIM_LEVEL.
struct AimInfoData {
  i32 id = 0;
  i8 getPrize = 0;  // not 0: claimed
  i32 target = 0;
  List<MultiBonus4ClientInfoData> rewards;
  Extra extraInfo;
  FIELDS(id, getPrize, target, rewards, extraInfo)
};

namespace AimCGMessage {
REQUEST(10608, CG_AIM_SIGN);
REQUEST(10609, CG_AIM_LEVEL);
REQUEST(10610, CG_AIM_SIGN_REWARD, i32 aimId);
REQUEST(10611, CG_AIM_LEVEL_REWARD, i32 aimId);
}  // namespace AimCGMessage

namespace AimGCMessage {
REPLY(10612, GC_AIM_SIGN, i32 signTimes, Markup desc, List<AimInfoData> aims, Extra extraInfo);
REPLY(10613, GC_AIM_LEVEL, List<AimInfoData> aims, Extra extraInfo);
// Brings only the id and the claim flag, so the receiver has to find the aim by aimId in the list
// it got before; target and rewards are not sent again.
REPLY(10614, GC_AIM_SIGN_UPDATE, i32 aimId, i8 getPrize, Extra extraInfo);
REPLY(10615, GC_AIM_LEVEL_UPDATE, i32 aimId, i8 getPrize, Extra extraInfo);
REPLY(10616, GC_AIM, i8 value, Extra extraInfo);
}  // namespace AimGCMessage

namespace ApplicationCMD {
using namespace AimGCMessage;
}
}  // namespace game
