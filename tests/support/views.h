#pragma once
#include "engine/app/application.h"
#include "game/component/managers/screen_manager.h"
#include "game/component/managers/window_manager.h"

namespace game {

// Returns all visible objects of a type, from bottom to top.
template <class T = DisplayObject>
List<T*> all(const Container& below = Application::stage()) {
  List<T*> found;
  for (const auto& child : below.children()) {
    if (!child->visible()) continue;
    if (auto* match = dynamic_cast<T*>(child.get())) found.push_back(match);
    if (auto* container = dynamic_cast<Container*>(child.get()))
      std::ranges::copy(all<T>(*container), std::back_inserter(found));
  }
  return found;
}

// Closes and removes all windows and screens while their stage still exists, so that the next test in the
// same process starts without views.
inline void forgetViews() {
  WindowManager::hideAllWindow();
  ScreenManager::setCurrentScreen(-1);
  if (auto* windows = WindowManager::windowNavigator()) {
    List<i32> ids;
    for (const auto& [id, record] : windows->map()) ids.push_back(id);
    for (i32 id : ids) {
      windows->resetActiving(id);
      WindowManager::unRegisterWindow(id);
    }
  }
  for (i32 id = 0; id < 100; ++id) ScreenManager::unRegisterScene(id);
}

}  // namespace game
