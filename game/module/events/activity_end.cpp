/*
 * Hides the given window, then changes the screen only if the activity screen is current, so that
 * a player elsewhere stays there.
 */
#include "game/module/events/activity_end.h"

#include "game/component/managers/screen_manager.h"
#include "game/component/managers/window_manager.h"
#include "game/constant/screen_type.h"

namespace game {

void leaveEndedActivity(engine::i32 windowID) {
  WindowManager::hideWindow(windowID);
  if (ScreenManager::currentScreen() == ScreenType::ACTIVITY_SCREEN)
    ScreenManager::setCurrentScreen(ScreenType::GAMEWORLD_SCREEN);
}

}  // namespace game
