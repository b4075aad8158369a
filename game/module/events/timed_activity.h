#pragma once
#include "game/component/countdown.h"

// Functions for the start and the end of timed activities.
namespace game {

// Sets the countdown of an activity. When a running countdown receives 0 seconds, the activity has ended and
// the countdown finishes. When the server has never sent a time, the window stays open.
void countActivity(Countdown& left, i32 seconds);

// Closes the activity's window or tab group. If the activity hub is open, the player returns to the home map.
void leaveEndedActivity(i32 windowID);

}  // namespace game
