#pragma once
#include "game/net/message/hero_data.h"
#include "realm/server/game_server.h"

namespace realm {

// Returns the hero's city on the dynasty map or the cross-server map, or 0 when the hero has never been
// there. Set by the map features and called by tellHero().
inline i32 (*cityAbroad)(Session& player, const Hero& hero, MapFamily world) = nullptr;

}  // namespace realm
