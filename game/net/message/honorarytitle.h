#pragma once
#include "game/net/family.h"
#include "game/net/states.h"

namespace game {

struct HonorarytitleLevelMsgData {
  i32 levelId = 0;
  Text name;
  Text color;  // ends the names of its pictures
  Extra extraInfo;
  FIELDS(levelId, name, color, extraInfo)
};

// A privilege of a title.
struct SegmentAttributeData {
  Text deatil;
  i8 onLevel = 0;
  Extra extraInfo;
  FIELDS(deatil, onLevel, extraInfo)
};

namespace HonorarytitleCGMessage {
// Provisional: the arguments stand in the order of their callers, with the widths that the answers give them.
REQUEST(19481, CG_HONORARY_TITLE_PANEL, i32 levelId);
REQUEST(19483, CG_KNIGHTLY_FOOD_TOWN);
REQUEST(19485, CG_ENEMY_KILLING_EXP);
REQUEST(19487, CG_KNIGHTLY_FOOD_TOWN_GET);
}  // namespace HonorarytitleCGMessage

namespace HonorarytitleGCMessage {
REPLY(19482, GC_HONORARY_TITLE_PANEL, i32 nowLevel, i32 nowLevelIcon, i32 nextLevel, i32 nextLevelIcon,
      i32 honoraryTitleLevelId, i32 honoraryTitleLevelIcon, Text honoraryTitleLevlName,
      Text honoraryTitleLevlDetail, i8 achieve, List<HonorarytitleLevelMsgData> levelList,
      List<SegmentAttributeData> segmentAttributeList, Extra extraInfo);
// rewardState: RewardState.
REPLY(19484, GC_KNIGHTLY_FOOD_TOWN, List<BonusInfoData> bonusInfos, i32 rewardState, Extra extraInfo);
REPLY(19486, GC_ENEMY_KILLING_EXP, Text detail, Extra extraInfo);
}  // namespace HonorarytitleGCMessage

namespace ApplicationCMD {
using namespace HonorarytitleGCMessage;
}
}  // namespace game
