#pragma once
#include "game/net/family.h"

namespace game {

// An open place on the drill field.
struct DrillUnLockInfoData {
  i32 drillId = 0;
  i32 drillIcon = 0;
  i8 enhance = 0;
  i32 heroTemplateId = 0;  // 0: empty
  Text name;
  i32 curExp = 0;
  i32 maxExp = 0;
  Markup drillDesc;
  i32 heroIcon = 0;
  i32 herolevel = 0;
  Extra extraInfo;
  FIELDS(drillId, drillIcon, enhance, heroTemplateId, name, curExp, maxExp, drillDesc, heroIcon, herolevel,
         extraInfo)
};

struct DrillLockInfoData {
  i8 drillId = 0;
  Markup drillDesc;
  i32 funcId = 0;
  Extra extraInfo;
  FIELDS(drillId, drillDesc, funcId, extraInfo)
};

namespace DrillCGMessage {
// Provisional: the arguments stand in the order of their callers, with the widths that the answers give them.
REQUEST(9644, CG_DRILL_PANEL);
REQUEST(9643, CG_ADD_EXP, i32 drillId);
REQUEST(9652, CG_TEN_ADD_EXP, i32 drillId);
REQUEST(9646, CG_MOVE_DRILL, i32 drillId, i32 heroID);
REQUEST(9645, CG_ENHANCE_DRILL, i32 drillId);
REQUEST(9647, CG_UNLOCK_DRILL, i32 drillId);
}  // namespace DrillCGMessage

namespace DrillGCMessage {
REPLY(9648, GC_ALL_DRILL, List<DrillUnLockInfoData> drillUnLocks, List<DrillLockInfoData> drillLocks,
      Extra extraInfo);
REPLY(9649, GC_DRILL_ADDEXP, i32 exp, i32 color, i32 heroTemplateId, Extra extraInfo);
REPLY(9650, GC_UPDATE_DRILL, DrillUnLockInfoData drill, Extra extraInfo);
REPLY(9651, GC_DRILL_UPDATE_PANEL, i32 wood, i32 woodCd, i32 woodMaxCd, i32 woodExp, i32 gold, i32 goldExp,
      i32 specialCityID, Text specialCityName, Markup specialCityDesc, i8 isSpecialCityOccupying,
      Extra extraInfo);
}  // namespace DrillGCMessage

namespace ApplicationCMD {
using namespace DrillGCMessage;
}
}  // namespace game
