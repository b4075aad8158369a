#pragma once
#include "game/net/family.h"

namespace game {

namespace ObligeCGMessage {
REQUEST(17202, CG_OBLIGE_PANEL);
REQUEST(17203, CG_REQUEST_OBLIGE);
}  // namespace ObligeCGMessage

namespace ObligeGCMessage {
// stage: 1 the goal is reached, 2 it still runs.
REPLY(17204, GC_OBLIGE_PANEL, i32 stage, i32 countDown, Long killGoalNum, Long killFinishedNum,
      Long buffNumCount, Long buffUsedCount, i8 isObliged, Extra extraInfo);
}  // namespace ObligeGCMessage

namespace ApplicationCMD {
using namespace ObligeGCMessage;
}  // namespace ApplicationCMD
}  // namespace game
