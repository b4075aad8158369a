#pragma once
#include "game/net/message/hero_data.h"
#include "realm/server/game_server.h"

namespace realm {

// Where a hero stands on the dynasty map or the cross-server map; 0 while he has not been there. The maps set
// it, tellHero() asks.
inline i32 (*cityAbroad)(Session& player, const Hero& hero, HeroWorld world) = nullptr;

}  // namespace realm
