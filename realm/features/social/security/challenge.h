#pragma once
#include "realm/server/game_server.h"

namespace realm {

// Checks that a human is playing. A wrong answer starts another challenge.
void challenge(Session& player);

}  // namespace realm
