#pragma once
#include "game/component/countdown.h"

// How timed activities end.
namespace game {

// One that had time left and has none any more is over: the countdown ends. Of one that never had any the
// server tells no end, and its view stays.
void countActivity(Countdown& left, i32 seconds);

// Closes its window or group; from the hub of the activities the player returns home.
void leaveEndedActivity(i32 windowID);

}  // namespace game
