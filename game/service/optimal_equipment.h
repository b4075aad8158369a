#pragma once
#include "framework/net/socket/long.h"

namespace game {

// Asks the server to dress the hero in the best that the bag holds, and tells the player. False when there is
// nothing better.
bool putOnOptimalEquip(framework::Long heroUuid);

}  // namespace game
