#pragma once
#include "realm/server/game_server.h"

namespace realm {

// The festival book hears of what is played in it.
bool canPlayMiniGame(Session& player, i32 gameId);  // not yet as often as the book allows
// Played to its end: points for the shop, and experience towards the next level.
void countMiniGame(Session& player, i32 gameId, i32 points, i32 experience);

}  // namespace realm
