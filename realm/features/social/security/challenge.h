#pragma once
#include "realm/server/game_server.h"

namespace realm {

// Asks whether somebody is there. Who answers wrongly is asked again.
void challenge(Session& player);

}  // namespace realm
