#pragma once
#include "practice/server/game_server.h"

namespace practice {

// The other two countries ally against the lord's.
void announceAlliance(Session& player);

}  // namespace practice
