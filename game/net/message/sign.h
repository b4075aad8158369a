// The month's sign-in calendar, which no view shows.
#pragma once
#include "game/net/family.h"

namespace game {

struct SignBonusData {
  i32 bonusID = 0;
  i16 day = 0;  // the signed days needed
  i8 canClaim = 0;
  i8 claimed = 0;
  List<BonusInfoData> bonuses;
  Extra extraInfo;
  FIELDS(bonusID, day, canClaim, claimed, bonuses, extraInfo)
};

namespace SignGCMessage {
REPLY(12177, GC_MONTH_SIGN_PANEL_INFO, i16 year, i16 month, i16 day, i16 daysOfMonth, i16 weekOfFirstDay,
      i32 signBonusType, i32 signBonusValue, List<i32> signedDays, i8 canSign, i8 isSigned,
      List<SignBonusData> signBonuses, Extra extraInfo);
REPLY(12181, GC_CLAIM_SIGN_BONUS_SUCCESS, i32 bonusID, Extra extraInfo);
}  // namespace SignGCMessage

namespace ApplicationCMD {
using namespace SignGCMessage;
}
}  // namespace game
