/*
 * Runs the start of the client as a chain of callbacks: configuration, language file, stage,
 * loading view, and finally the start of Game. Each step begins the next one only when its own
 * work has called back, so a step may rely on what the earlier ones have set up. The chain can be
 * entered again at setupStage when the graphics context is lost, so the steps from there on must
 * bear a second run.
 */
#include "game/start/startup.h"

#include "engine/app/application.h"
#include "engine/core/errors.h"
#include "engine/text/text_field.h"
#include "framework/logger/log.h"
#include "framework/managers/system_manager.h"
#include "framework/resource/pictures_ahead.h"
#include "framework/resource/texture_packet.h"
#include "game/base/application_manager.h"
#include "game/base/font_manager.h"
#include "game/base/game_config.h"
#include "game/base/words.h"
#include "game/component/managers/alerts.h"
#include "game/component/managers/screen_manager.h"
#include "game/component/managers/stage_manager.h"
#include "game/component/managers/style_manager.h"
#include "game/component/managers/window_manager.h"
#include "game/model/service_manager.h"
#include "game/model/service_model_locator.h"
#include "game/module/login/loading/loading_screen.h"
#include "game/module/login/login/login_screen.h"
#include "game/resource/resource_manager.h"
#include "game/service/account/login_manager.h"
#include "game/service/sdk/sdk_manager.h"
#include "game/start/game.h"
#include "game/start/loading.h"

namespace game {

Startup::Startup() = default;
// Defined here because the header only declares Loading, while releasing loading_ needs the
// complete class.
Startup::~Startup() = default;

void Startup::onAddedToStage() {
  Log::initialize(stage(), false, &Startup::errorHandler);
  ApplicationManager::initAppData();
  SystemManager::initialize(
      stage(), [this] { start(); }, ApplicationManager::isPortrait);
  loading_ = make<Loading>();  // loads its first picture while the stage is being set up
}

void Startup::start() { load(this, {.url = "media/gameConfig.xml"}, &Startup::onConfiguration); }

void Startup::onConfiguration(Answer& answer) {
  // A failed request gives an empty Xml, so the check below covers it as well.
  Xml configuration = answer ? Xml::parse(answer.text()) : Xml();
  if (!configuration) {
    Log::fatal(this, "no configuration:", answer.problem);
    add<TextField>("The game's files are incomplete. Please install it again.",
                   TextFormat{.size = 24, .color = 0xFFFFFF})
        ->setPosition(40, 40);
    // Ends the chain: no later step is scheduled, and the message stays on the native stage.
    return;
  }
  // Must come before the lines below, which read GameConfig.
  GameConfig::fromXML(configuration);
  bool staysAwake = SystemManager::isPC() && isBuiltFor("public") && GameConfig::isOnDevice();
  // A rate of 0.01 is one frame in 100 seconds, so an inactive client nearly stands still unless
  // all three conditions hold.
  SystemManager::setDeactivateFrameRate(staysAwake ? Application::frameRate() : 0.01);
  SystemManager::registDiviceState({}, &SystemManager::exit, [this] { onGameActive(); });
  SystemManager::unkept().add(this, [] { tellPlayer(tr("system.tipNotStored")); });
  ApplicationManager::loadAppData();
  ServiceManager::loadLangFile([this] { setupStage(); });
}

void Startup::setupStage() {
  for (const List<Text>& certain : {LoadingScreen::textures(), LoginScreen::textures()})
    PicturesAhead::read(certain);
  StageManager::prepare(1280, 720, 480, 320);
  StageManager::startup(
      stage(), [] { return make<Game>(); }, [this] { onApplicationStageInit(); });
}

void Startup::onApplicationStageInit() {
  FontManager::initialize();
  SDKManager::onCreate();
  // The first run takes the view that onAddedToStage has made and leaves loading_ null. A run
  // after a lost context therefore makes a new view.
  Ref<Loading> view = loading_ ? std::exchange(loading_, nullptr) : make<Loading>();
  StageManager::naviteRoot->addChild(view);
  view->start([this] { onLoadingComplete(); }, &SDKManager::startUp);
}

void Startup::onLoadingComplete() {
  ResourcePath::setSubstituteMap(VersionManager::instance().substituteMap());
  make<TexturePacket>()->unCompressByURL(this, Loading::logoPath(), [](TexturePacket* packet) {
    // A packet without a texture is skipped, and the start goes on without the logo.
    if (packet->texture()) ResourceManager::addTexture("Logo", packet->texture());
  });
  static_cast<Game*>(StageManager::gpuRoot)->start();
}

// Handles activation until the game replaces this callback. If the graphics context was lost during the
// start, the stage is set up again.
void Startup::onGameActive() {
  // Without a gpuStage there is nothing to repair yet, and with a live context nothing was lost.
  if (!StageManager::gpuStage || Application::hasContext()) return;
  // The old root must go first, because setupStage builds a new Game.
  Application::disposeRoot();
  setupStage();
}

void Startup::errorHandler(const Text&) {
  static bool isHandling = false;  // prevents recursion when handling the error fails
  // exchange returns the former value: the first call gets false and goes on, a nested call gets
  // true and leaves.
  if (std::exchange(isHandling, true)) return;
  guarded([] {
    // An error can arrive before the windows, styles or services exist, hence the checks before
    // their use.
    if (WindowManager::windowNavigator()) WindowManager::setLoadingState(false);
    ScreenManager::setLoadingState(false);
    if (ServiceManager::checkAppFuncOpen("openErrorAlert") && StyleManager::resource)
      askPlayer(tr("system.errorExit"), {&Application::stage(), [] { SystemManager::exit(); }});
    if (services().reportErrorLog) LoginManager::reportErrorLog();
  });
  isHandling = false;
}

}  // namespace game
