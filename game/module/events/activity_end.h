#pragma once
#include "engine/core/types.h"

namespace game {

// A timed activity is over: its window or group closes, and from the hub of the activities the player returns
// home.
void leaveEndedActivity(engine::i32 windowID);

}  // namespace game
