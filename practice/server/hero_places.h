#pragma once
#include "practice/server/game_server.h"

namespace practice {

// Where a hero stands on the dynasty map; 0 while he has not been there. The maps set it, tellHero() asks.
inline i32 (*dynastyCityOf)(Session& player, const Hero& hero) = nullptr;

}  // namespace practice
