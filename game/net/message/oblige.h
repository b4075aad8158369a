#pragma once
#include "game/net/family.h"

namespace game {

// Whether the goal is reached.
namespace ObligeStage {
inline constexpr i32 REACHED = 1, RUNNING = 2;
}

namespace ObligeCGMessage {
REQUEST(17202, CG_OBLIGE_PANEL);
REQUEST(17203, CG_REQUEST_OBLIGE);
}  // namespace ObligeCGMessage

namespace ObligeGCMessage {
// stage: ObligeStage.
REPLY(17204, GC_OBLIGE_PANEL, i32 stage, i32 countDown, Long killGoalNum, Long killFinishedNum,
      Long buffNumCount, Long buffUsedCount, i8 isObliged, Extra extraInfo);
}  // namespace ObligeGCMessage

namespace ApplicationCMD {
using namespace ObligeGCMessage;
}  // namespace ApplicationCMD
}  // namespace game
