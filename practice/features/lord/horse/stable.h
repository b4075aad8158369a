/*
 * Declares the dismount call, which takes a session and a horse ID.
 */
#pragma once
#include "practice/server/game_server.h"

namespace practice {

void dismount(Session& player, i32 horseId);

}  // namespace practice
