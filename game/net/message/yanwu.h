#pragma once
#include "game/net/family.h"

namespace game {

namespace YanwuCGMessage {
// Provisional: the arguments stand in the order of their callers, with the widths that the answers give them.
REQUEST(11541, CG_OPEN_YAN_WU);
REQUEST(11542, CG_SELECT_TEACHER, i32 heroID);
REQUEST(11543, CG_UPDATE_YANWU_FIELD);
}  // namespace YanwuCGMessage

// What the next level of the drill ground needs.
namespace YanwuMap {
inline constexpr i32 NEEDS_DRAWING = 0, CAN_BE_BUILT = 1, NONE = 2;
}

namespace YanwuGCMessage {
// updateMap: YanwuMap.
REPLY(11544, GC_YAN_WU_PANEL, i32 lvl, i32 todayYanWuNum, i32 freeYanWuNum, i32 morale, i32 teacherHeroId,
      i32 maxYanTimes, i32 needMorale, i32 extraExp, i8 openTeacher, i32 updateMap, i32 cost,
      i32 openTeacherLvl, List<Markup> ywHelps, List<Markup> ywUpdateHelps, i32 ywBaseExp, Extra extraInfo);
REPLY(11545, GC_YAN_WU_BOUNS, i32 multiple, i32 characterExp, i32 teacherExp, Markup buffNotice,
      Extra extraInfo);
}  // namespace YanwuGCMessage

namespace ApplicationCMD {
using namespace YanwuGCMessage;
}
}  // namespace game
