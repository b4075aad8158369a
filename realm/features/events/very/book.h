#pragma once
#include "realm/server/game_server.h"

namespace realm {

// Functions through which the mini games report to the festival book.
bool canPlayMiniGame(Session& player, i32 gameId);  // false when the daily limit is reached
// Counts a completed game. The player receives shop points and experience for the book's next level.
void countMiniGame(Session& player, i32 gameId, i32 points, i32 experience);

}  // namespace realm
