#pragma once
#include "game/base/timer_clock.h"
#include "game/net/message/activity.h"

namespace game {

class WorldModel;

// What the messages of other features leave on the maps.
namespace MapNews {

inline const ClockKey TREASURE_CLOCK{"nationalTreasure"};

// The running activity that is a fight for the city, if any.
const ActivityInfoData* fightFor(const WorldModel& map, i32 cityId);

}  // namespace MapNews
}  // namespace game
