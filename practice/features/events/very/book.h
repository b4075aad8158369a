#pragma once
#include "practice/server/game_server.h"

namespace practice {

// The festival book hears of what is played in it.
void givePoints(Session& player, i32 points, i32 experience);  // for the shop, and towards the next level
void countMiniGame(Session& player, i32 gameId);               // played to its end

}  // namespace practice
