#pragma once
#include "realm/server/game_server.h"

namespace realm {

// The lord gains more experience for so long, or longer when he does already.
void learnFaster(Session& player, i32 seconds);
i32 learningRate(Session& player);  // percent

}  // namespace realm
