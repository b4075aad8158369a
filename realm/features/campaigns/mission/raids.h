#pragma once
#include "realm/server/game_server.h"

// The raids of the campaign, for what is found or opened there. An id is that of the chapter times 100, and
// the raid's number.
namespace realm {

Text nameOfRaid(Session& player, i32 raid);
bool isRaidCleared(Session& player, i32 raid);
i32 nextRaid(Session& player);  // the last one on the road that the lord may fight

inline constexpr i32 WEAPON_BLUEPRINT = 160101, BLUEPRINT_RAID = 102;  // and where it is found

}  // namespace realm
