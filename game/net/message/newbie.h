#pragma once
#include "game/net/family.h"

namespace game {

// Provisional: the parameters of each kind.
namespace NewbieType {
inline constexpr i32 BATTLE = 1,  // battle id, type of the tactics guide shown before (empty: none)
    JUMP = 2,                     // a screen or window
    POINT = 3,                    // name of the control, tip, direction
    TALK = 4,                     // portrait (0: the lord's), one sentence per line, side
    OPEN_FUNC = 5,                // function id, tip
    CLOSE = 6;                    // window id (0: all)
}

// A step of a tutorial.
struct NewbieStepInfoData {
  i32 stepID = 0;
  i32 autoJumpTime = 0;  // seconds after which it ends by itself; 0: never
  i32 newbieType = 0;    // NewbieType
  List<Markup> newbieParameters;
  Extra extraInfo;
  FIELDS(stepID, autoJumpTime, newbieType, newbieParameters, extraInfo)
};

namespace NewbieCGMessage {
REQUEST(8328, CG_FINISH_NEWBIE_STEP, i32 newbieID, i32 stepID);
REQUEST(8329, CG_REQUEST_NEWBIE, i32 newbieID);
REQUEST(8332, CG_REQUEST_NEWBIE_BATTLE, i32 battleID);
}  // namespace NewbieCGMessage

namespace NewbieGCMessage {
REPLY(8330, GC_NEWBIE_STEP, List<NewbieStepInfoData> steps, Extra extraInfo);
// Provisional: the names, as in the report that it answers.
REPLY(8331, GC_NEXT_NEWBIE_STEP, i32 newbieID, i32 stepID, Extra extraInfo);
}  // namespace NewbieGCMessage

namespace ApplicationCMD {
using namespace NewbieGCMessage;
}  // namespace ApplicationCMD
}  // namespace game
