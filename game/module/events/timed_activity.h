#pragma once
#include "game/component/countdown.h"

// How timed activities begin and end.
namespace game {

// Whether the player has just entered an activity: then its panel opens the view. At other times a panel that
// comes unasked, or too late, only tells what is new.
bool isEntering();

// One that had time left and has none any more is over: the countdown ends. Of one that never had any the
// server tells no end, and its view stays.
void countActivity(Countdown& left, i32 seconds);

// Closes its window or group; from the hub of the activities the player returns home.
void leaveEndedActivity(i32 windowID);

}  // namespace game
