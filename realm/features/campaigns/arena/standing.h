#pragma once
#include "realm/server/game_server.h"

namespace realm {

Text standingInArena(Session& player);  // "Earth No. 16"

}  // namespace realm
