#pragma once
#include "realm/server/game_server.h"

namespace realm {

// Seconds that the fight for the throne still lasts; 0 between two of them.
i32 throneWarLeft(Session& player);

}  // namespace realm
