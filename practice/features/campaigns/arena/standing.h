#pragma once
#include "practice/server/game_server.h"

namespace practice {

Text standingInArena(Session& player);  // "Earth No. 16"

}  // namespace practice
