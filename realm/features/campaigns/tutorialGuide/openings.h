#pragma once
#include "realm/server/game_server.h"

// The game opens up to a newcomer step by step: nobody finds his way among a hundred entries.
namespace realm {

void endLessons(Session& player, List<i16> everything);  // the functions that there are
void openForQuest(Session& player, i32 quest);           // the main quest that he has come to

}  // namespace realm
