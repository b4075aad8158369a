#pragma once
#include "realm/server/game_server.h"

// The player's total strength as one number. Views, rankings and battles call it initiative.
namespace realm {

// The contributions of the fighting heroes, by source: "levels" and the sources of their bonuses.
std::map<Text, i32> initiativeBySource(Session& player);
i32 initiativeOf(Session& player);
// Returns the initiative of another player at this level, with the same relative strength.
i32 initiativeAt(Session& player, i32 level);

}  // namespace realm
