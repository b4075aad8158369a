#pragma once
#include "realm/server/game_server.h"

namespace realm {

// The other two countries ally against the lord's.
void announceAlliance(Session& player);

}  // namespace realm
