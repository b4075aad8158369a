#pragma once
#include "game/common/managers/screen_manager.h"
#include "game/common/managers/window_manager.h"

namespace game {

// Closes and forgets all windows and screens, while their stage is still there: the next test of the same
// process begins without any.
inline void forgetViews() {
  WindowManager::hideAllWindow();
  ScreenManager::setCurrentScreen(-1);
  if (auto* windows = WindowManager::windowNavigator()) {
    List<i32> ids;
    for (const auto& [id, record] : windows->map()) ids.push_back(id);
    for (i32 id : ids) windows->resetActiving(id), WindowManager::unRegisterWindow(id);
  }
  for (i32 id = 0; id < 100; ++id) ScreenManager::unRegisterScene(id);
}

}  // namespace game
