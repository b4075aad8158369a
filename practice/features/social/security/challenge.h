#pragma once
#include "practice/server/game_server.h"

namespace practice {

// Asks whether somebody is there. Who answers wrongly is asked again.
void challenge(Session& player);

}  // namespace practice
