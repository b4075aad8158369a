#pragma once
#include "game/net/message/horserace.h"
#include "practice/server/game_server.h"

namespace practice {

// Sends the player to a race of five horses that has run for so many seconds.
void showRace(Session& player, i32 seconds = 0);

}  // namespace practice
