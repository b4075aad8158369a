#pragma once
#include "framework/net/socket/long.h"

namespace game {

// Requests to equip the hero with the best items of the bag, and informs the player. Returns false if there
// is nothing better.
bool putOnOptimalEquip(framework::Long heroUuid);

}  // namespace game
