#pragma once
#include "realm/server/game_server.h"

namespace realm {

// Announces that the other two countries have formed an alliance against the player's country.
void announceAlliance(Session& player);

}  // namespace realm
