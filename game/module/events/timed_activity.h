#pragma once
#include "game/component/countdown.h"
#include "game/model/activity_manager.h"

// Functions for the start and the end of timed activities.
namespace game {

// For opensOn(). The server also sends some panels by itself while the player spends gold. They open their
// window only when he enters the activity.
template <class Panel>
bool answersEntry(const Panel& panel) {
  return ActivityManager::instance().takeEntry(panel.intentionId);
}

// Sets the countdown of an activity. When a running countdown receives 0 seconds, the activity has ended and
// the countdown finishes. When the server has never sent a time, the window stays open.
void countActivity(Countdown& left, i32 seconds);

// Closes the activity's window or tab group. If the activity hub is open, the player returns to the home map.
void leaveEndedActivity(i32 windowID);

}  // namespace game
