/*
 * Starts the client, runs its main loop and turns the outcome into an exit status. The options are
 * read and checked before a window opens; then the stage receives either the gallery or the game,
 * and the loop is run by a Driver if there is a script, otherwise by the application. A timer can
 * take a screenshot and end the loop. Afterwards the SDK, the managers and the application are
 * shut down in this order.
 */
#include "client/driver.h"
#include "client/options.h"
#include "client/practice_store.h"
#include "client/scripted_sdk.h"
#include "engine/app/window.h"
#include "engine/codec/atf.h"
#include "engine/codec/encoding.h"
#include "engine/codec/image.h"
#include "engine/codec/xml.h"
#include "engine/core/clock.h"
#include "engine/store/file.h"
#include "framework/logger/log.h"
#include "framework/managers/system_manager.h"
#include "framework/resource/byte_packet.h"
#include "gallery/gallery.h"
#include "game/base/game_config.h"
#include "game/service/sdk/sdk_manager.h"
#include "game/start/startup.h"

using namespace engine;

static constexpr char NAME[] = "three-kingdoms";

// Checks that the given configuration elements exist, because a misspelt one would be ignored silently.
static bool knowsElements(const Options& options) {
  if (options.elements.empty()) return true;
  const auto bytes = File::application().resolve("media/gameConfig.xml").readAll();
  const Xml config = bytes ? Xml::parse(textOf(*bytes)) : Xml();
  for (const auto& [name, text] : options.elements) {
    // If the configuration cannot be read, there is nothing to compare with and every name passes.
    if (!config || config.first(name)) continue;
    std::fprintf(stderr, "--set: media/gameConfig.xml has no element %s\n", name.c_str());
    return false;
  }
  return true;
}

static void showIcon() {
  const auto packet = File::application().resolve("media/boot/WindowIcon.atf").readAll();
  if (!packet) return;
  const ByteView picture = framework::BytePacket::dataOf(*packet);
  // The packet may hold an ATF texture or another picture format; whatever cannot be read as ATF
  // goes to decodeImage().
  const auto atf = Atf::isAtf(picture) ? Atf::read(picture) : std::nullopt;
  setWindowIcon(atf ? atf->decode() : decodeImage(picture));
}

static void startGame(const Options& options) {
  const Text& list = options.serviceList;
  // A local path becomes a URL, so servicePath holds an address in either case.
  if (!list.empty()) game::GameConfig::servicePath = isWebAddress(list) ? list : File(list).url();
  if (!options.practiceStore.empty()) providePracticeStore(options.practiceStore);
  for (const Text& id : options.sdks) ScriptedSdk::provide(id);
  // Comes last, so that the service path, the practice store and the scripted SDKs are in place
  // when the game starts.
  Application::nativeStage().addChild(make<game::Startup>());
}

int main(int count, char** arguments) {
  Options options;
  // A status means that the program ends here, with that value.
  if (auto status = readOptions(count, arguments, options)) return *status;
  if (!knowsElements(options)) return 2;
  File::setFolders(NAME, options.userFolder);
  removeLeftovers(File::storage());
  setWindowClass(NAME);
  if (!Application::open(options.window)) return 1;
  if (!options.window.headless) showIcon();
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
      if (Application::drawCalls() == 0) return;  // nothing has been drawn
      File(options.screenshot).writeAll(encodePng(picture));
      // The empty path records that the picture was written. If nothing was drawn, or the client
      // closed earlier, the path remains and the exit status below is 1.
      options.screenshot.clear();
    });
  Ref<Driver> driver = options.drive.empty()
                           ? nullptr
                           : make<Driver>(options.drive, options.realTime || !options.window.headless);
  driver ? driver->run() : Application::run();
  game::SDKManager::onExit();
  framework::SystemManager::exit();  // saves the settings when the window is closed
  Application::close();
  return !options.screenshot.empty() || (driver && driver->hasFailed());
}
