#pragma once
#include "practice/server/game_server.h"

namespace practice {

// The lord gains more experience for so long, or longer when he does already.
void learnFaster(Session& player, i32 seconds);
i32 learningRate(Session& player);  // percent

}  // namespace practice
