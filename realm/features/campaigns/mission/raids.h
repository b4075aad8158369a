#pragma once
#include "realm/server/game_server.h"

// The campaign's raids, for features that are unlocked by a raid. The id of a raid is 100 * chapter + number.
namespace realm {

Text nameOfRaid(Session& player, i32 raid);
bool isRaidCleared(Session& player, i32 raid);
i32 nextRaid(Session& player);  // the furthest raid that the player can fight

// The blueprint item, and the raid in which it is found.
inline constexpr i32 WEAPON_BLUEPRINT = 160101, BLUEPRINT_RAID = 102;

}  // namespace realm
