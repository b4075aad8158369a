#pragma once
#include "game/net/family.h"

namespace game {

namespace TitleState {
inline constexpr i32 WORN = 1, OWNED = 2, NOT_OWNED = 3;
}

struct TitleInfoMsgData {
  i32 titleId = 0;
  Text titleIcon;
  Text titleDesc;
  Text titleGetDesc;
  i32 titleState = 0;  // TitleState
  i32 leftTime = 0;    // seconds
  i32 duration = 0;    // hours
  Extra extraInfo;
  FIELDS(titleId, titleIcon, titleDesc, titleGetDesc, titleState, leftTime, duration, extraInfo)
};

namespace TitleCGMessage {
// Provisional: the arguments stand in the order of their callers, with the widths that the answers give them.
REQUEST(20117, CG_REQUEST_TITLE_PANEL);
REQUEST(20119, CG_UNLOCK_TITLE, i32 titleId);
REQUEST(20120, CG_USE_TITLE, i32 titleId);
REQUEST(20121, CG_REMOVE_TITLE);
}  // namespace TitleCGMessage

namespace TitleGCMessage {
REPLY(20118, GC_TITLE_PANEL, List<TitleInfoMsgData> titles, Extra extraInfo);
}  // namespace TitleGCMessage

namespace ApplicationCMD {
using namespace TitleGCMessage;
}
}  // namespace game
