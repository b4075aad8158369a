// The daily draw and the hourly reward.
#pragma once
#include "game/net/family.h"

namespace game {

struct DailyBonusInfoData {
  i32 bonusType = 0;
  i32 bonusValue = 0;  // before it is multiplied
  i32 iconId = 0;
  Extra extraInfo;
  FIELDS(bonusType, bonusValue, iconId, extraInfo)
};

namespace BonusCGMessage {
REQUEST(4422, CG_ASK_DAILY_BONUS);
REQUEST(4441, CG_DAILY_BONUS_PANEL);
REQUEST(4443, CG_ASK_DAILY_BONUS_NEW);
REQUEST(8731, CG_CLOCK_BONUS);
REQUEST(8734, CG_DRAW_CLOCK_BONUS);
}  // namespace BonusCGMessage

namespace BonusGCMessage {
REPLY(4423, GC_ASK_DAILY_BONUS, List<DailyBonusInfoData> dailyBonusList, i32 multiple, i32 multIconId,
      Extra extraInfo);
REPLY(4444, GC_ASK_DAILY_BONUS_NEW, List<DailyBonusInfoData> dailyBonusList, i32 multiple, i32 multIconId,
      Extra extraInfo);
// dailyType 0: an ordinary day, else a holiday.
REPLY(4442, GC_DAILY_BONUS_PANEL, i32 dailyType, Text content, Extra extraInfo);
REPLY(8732, GC_CLOCK_BONUS_COUNT, i8 count, Extra extraInfo);
REPLY(8733, GC_CLOCK_BONUS_TIME, i32 seconds, Extra extraInfo);
REPLY(8735, GC_CLOCK_BONUS_CONTENT, i16 bonusType, i32 bonusAmount, Text iconId, Extra extraInfo);
}  // namespace BonusGCMessage

namespace ApplicationCMD {
using namespace BonusGCMessage;
}
}  // namespace game
