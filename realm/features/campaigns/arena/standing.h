#pragma once
#include "realm/server/game_server.h"

namespace realm {

Text standingInArena(Session& player);  // for example "Earth No. 16"

}  // namespace realm
