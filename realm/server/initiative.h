#pragma once
#include "realm/server/game_server.h"

// How strong a lord is, as one figure: what every view, ranking and battle calls his initiative.
namespace realm {

// What his fighting heroes bring: "levels", and the sources of their bonuses.
std::map<Text, i32> initiativeBySource(Session& player);
i32 initiativeOf(Session& player);
i32 initiativeAt(Session& player, i32 level);  // of another lord, who is as strong for his level as this one

}  // namespace realm
