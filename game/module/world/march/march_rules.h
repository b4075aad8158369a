#pragma once
#include "game/model/world/world_model.h"

namespace game {

// The neighbours of a city into which the heroes who fight there may rush, and those to which they may
// retreat.
List<i32> rushTargets(const WorldModel& map, i32 sourceId);
List<i32> retreatTargets(const WorldModel& map, i32 sourceId);

bool canLeaveBattle(const UserHeroData& hero);  // the one that the player follows
bool canGather(const UserHeroData& hero);

}  // namespace game
