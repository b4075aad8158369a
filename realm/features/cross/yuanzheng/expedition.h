#pragma once
#include "realm/server/game_server.h"

namespace realm {

// Stages of the war: 0 none, 1 it is prepared, 2 the countdown, 3 the battle, 4 it is over.
void tellExpedition(Session& player, i32 state, bool isAttacker = true);

}  // namespace realm
