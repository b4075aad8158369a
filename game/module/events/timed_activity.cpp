/*
 * Handles the end of timed activities: one function feeds the countdown, the other closes the
 * window.
 */
#include "game/module/events/timed_activity.h"

#include "game/component/managers/screen_manager.h"
#include "game/component/managers/window_manager.h"
#include "game/constant/screen_type.h"

namespace game {

void countActivity(Countdown& left, i32 seconds) {
  // With 40 seconds left, a 0 becomes 1, so the countdown still runs out by itself. On a stopped
  // countdown, 0 stays 0.
  left.start(seconds <= 0 && left.secondsLeft() > 0 ? 1 : seconds);
}

void leaveEndedActivity(i32 windowID) {
  WindowManager::hideWindow(windowID);
  if (ScreenManager::currentScreen() == ScreenType::ACTIVITY_SCREEN)
    ScreenManager::setCurrentScreen(ScreenType::GAMEWORLD_SCREEN);
}

}  // namespace game
