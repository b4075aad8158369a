#pragma once
#include "realm/server/game_server.h"

namespace realm {

// Sends the stage of the war: 0 none, 1 preparation, 2 countdown, 3 battle, 4 finished.
void tellExpedition(Session& player, i32 state, bool isAttacker = true);

}  // namespace realm
