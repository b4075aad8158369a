#include "client/driver.h"
#include "client/options.h"
#include "engine/codec/encoding.h"
#include "engine/codec/image.h"
#include "engine/core/clock.h"
#include "engine/store/file.h"
#include "framework/logger/log.h"
#include "framework/managers/system_manager.h"
#include "gallery/gallery.h"
#include "game/base/game_config.h"
#include "game/start/startup.h"

using namespace engine;

static void startGame(const Options& options) {
  const Text& list = options.serviceList;
  if (!list.empty()) game::GameConfig::servicePath = isWebAddress(list) ? list : File(list).url();
  Application::nativeStage().addChild(make<game::Startup>());
}

int main(int count, char** arguments) {
  Options options;
  if (auto status = readOptions(count, arguments, options)) return *status;
  File::setFolders("three-kingdoms", options.userFolder);
  if (!Application::open(options.window)) return 1;
  game::GameConfig::elements = options.elements;
  if (options.log) framework::Log::printAll();
  if (options.gallery)
    Application::createRoot([&] { return makeGallery(options.page); });
  else
    startGame(options);
  if (!options.screenshot.empty())
    setTimeout(&Application::stage(), static_cast<i64>(options.seconds * 1000), [&] {
      Application::exit();
      Pixels picture = Application::screenshot();
      if (Application::drawCalls() == 0) return;  // nothing came up
      File(options.screenshot).writeAll(encodePng(picture));
      options.screenshot.clear();
    });
  Ref<Driver> driver = options.drive.empty()
                           ? nullptr
                           : make<Driver>(options.drive, options.realTime || !options.window.headless);
  driver ? driver->run() : Application::run();
  framework::SystemManager::exit();  // who closes the window keeps what he has set
  Application::close();
  return !options.screenshot.empty() || (driver && driver->hasFailed());
}
