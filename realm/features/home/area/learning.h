#pragma once
#include "realm/server/game_server.h"

namespace realm {

// Increases the player's experience gain for this time. Extends the time if the bonus is already active.
void learnFaster(Session& player, i32 seconds);
i32 learningRate(Session& player);  // in percent

}  // namespace realm
