#pragma once
#include "realm/server/game_server.h"

namespace realm {

// Before something dear is sold: true, and the player is asked for his password, while his lock is closed.
bool asksForLock(Session& player);

}  // namespace realm
