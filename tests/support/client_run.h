#pragma once
#include <chrono>

#include "engine/app/application.h"
#include "engine/display/gpu.h"
#include "engine/store/file.h"
#include "game/base/game_config.h"
#include "game/component/managers/screen_manager.h"
#include "game/start/startup.h"
#include "tests/support/loads.h"

namespace game {

struct ClientOptions {
  const char* language = "en_US";
  Text serviceList = {};
  bool isWatched = false;  // decodes all pictures and draws every frame; otherwise only screenshots are drawn
  Platform platform = Platform::Pc;
};

// Runs the real client with its own textures and texts, but without a display. It has no server unless a
// service list is given.
struct ClientRun {
  explicit ClientRun(const Settings& settings, const ClientOptions& options = {}) {
    Application::close();
    if (!Application::open(settings)) return;
    Application::switches().fillsPixels = options.isWatched;
    Gpu::usesStandIns = !options.isWatched;
    GameConfig::elements["Language"] = options.language;
    GameConfig::servicePath = !options.serviceList.empty()
                                  ? options.serviceList
                                  : File::application().resolve("media/en_US/config/service.xml").url();
    Application::nativeStage().addChild(make<Startup>());
    if (!waitFor(ScreenType::QUICK_LOGIN_SCREEN))
      throw std::runtime_error("the client does not reach its login");
  }
  ~ClientRun() {
    Application::switches().fillsPixels = true;
    Gpu::usesStandIns = false;
    GameConfig::elements.clear();
    Application::nativeStage().removeChildren(true);
    Application::close();
    // Restores the small stage that other tests use.
    Application::open({.headless = true, .width = 200, .height = 100});
  }
  static bool waitFor(i32 screen) {
    const auto end = std::chrono::steady_clock::now() + HANGS;
    while (!ScreenManager::isOpen(screen) && std::chrono::steady_clock::now() < end) {
      const bool leaps = Clock::isManual() && hasAllArrived();
      if (leaps) Clock::advance(20);
      Application::turn(leaps ? 0 : 10);
    }
    return ScreenManager::isOpen(screen);
  }
  static bool open(i32 screen) {
    ScreenManager::setCurrentScreen(screen);
    return waitFor(screen);
  }
};

}  // namespace game
