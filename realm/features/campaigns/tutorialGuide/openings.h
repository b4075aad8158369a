#pragma once
#include "realm/server/game_server.h"

// Unlocks the game's functions step by step, so that new players are not overwhelmed by a hundred buttons.
namespace realm {

void endLessons(Session& player, List<i16> everything);  // everything: the list of all functions
void openForQuest(Session& player, i32 quest);           // quest: the main quest that the player has reached

}  // namespace realm
