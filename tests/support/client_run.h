#pragma once
#include "engine/app/application.h"
#include "engine/store/file.h"
#include "game/base/game_config.h"
#include "game/component/managers/screen_manager.h"
#include "game/start/startup.h"

namespace game {

// The client as players start it, with its own textures and texts, but off screen. It has no server unless
// a list of them is named.
struct ClientRun {
  explicit ClientRun(const Settings& settings, const char* language = "en_US", const Text& serviceList = {}) {
    Application::close();
    if (!Application::open(settings)) return;
    GameConfig::elements["Language"] = language;
    GameConfig::servicePath = !serviceList.empty()
                                  ? serviceList
                                  : File::application().resolve("media/en_US/config/service.xml").url();
    Application::nativeStage().addChild(make<Startup>());
    waitFor(ScreenType::QUICK_LOGIN_SCREEN);
  }
  ~ClientRun() {
    GameConfig::elements.clear();
    Application::nativeStage().removeChildren(true);
    Application::close();
    Application::open({.headless = true, .width = 200, .height = 100});  // others go on with a small one
  }
  static bool waitFor(i32 screen) {
    for (int i = 0; i < 3000 && !ScreenManager::isOpen(screen); ++i) Application::turn(10);
    return ScreenManager::isOpen(screen);
  }
  static bool open(i32 screen) {
    ScreenManager::setCurrentScreen(screen);
    return waitFor(screen);
  }
};

}  // namespace game
