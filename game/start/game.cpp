/*
 * Takes the client from the loading screen to the login screen and then reacts to the device.
 * start() opens the loading screen and leaves initGame() behind as a callback; initGame() sets up
 * managers and controllers, registers the touch and device handlers and ends by opening the quick
 * login screen. Deactivation and activation are linked through m_DeactivateTime_, which decides
 * whether a returning player is sent back to the login. The back key and touches share
 * m_backCount_, the number of presses that leads to the exit.
 */
#include "game/start/game.h"

#include "engine/app/application.h"
#include "engine/core/errors.h"
#include "engine/core/utf8.h"
#include "engine/text/font.h"
#include "framework/core/responder/n_responder.h"
#include "framework/logger/log.h"
#include "framework/managers/system_manager.h"
#include "framework/util/file_util.h"
#include "framework/util/number_formatter.h"
#include "game/base/font_manager.h"
#include "game/base/game_config.h"
#include "game/base/words.h"
#include "game/component/leaving.h"
#include "game/component/managers/screen_manager.h"
#include "game/component/managers/stage_manager.h"
#include "game/component/managers/style_manager.h"
#include "game/component/managers/tip_manager.h"
#include "game/component/managers/window_manager.h"
#include "game/component/special_city.h"
#include "game/component/window_loader.h"
#include "game/constant/application_cmd.h"
#include "game/constant/others_type.h"
#include "game/constant/window_type.h"
#include "game/model/chat_model_locator.h"
#include "game/model/slave_model_locator.h"
#include "game/model/sound_model_locator.h"
#include "game/model/world/world_model_locator.h"
#include "game/module/login/loading/loading_screen.h"
#include "game/resource/resource_manager.h"
#include "game/resource/resource_path.h"
#include "game/service/battle_manager.h"
#include "game/service/message_controller.h"
#include "game/service/message_manager.h"
#include "game/service/network_manager.h"
#include "game/service/sdk/sdk_manager.h"
#include "game/service/world/world_mediator.h"
#include "game/start/screen_controller.h"
#include "game/start/sound_controller.h"
#include "game/start/window_controller.h"

namespace game {
void Game::start() {
  NResponder::add(MISSING_CHAR, this, &Game::postMissingChar);
  // The hook receives only the character, so the font name that postMissingChar() records is
  // filled in here.
  missingCharacter().add(this, [](char32_t character) {
    Text text;
    appendChar(text, character);
    NResponder::dispatch(MISSING_CHAR, FontManager::FONT_NAME_BLACK30(), text);
  });
  Controller::initialize<ScreenController>();
  // Set before the loading screen opens, so that the callback is in place whenever that screen has
  // finished.
  LoadingScreen::onAllInit = [this] { initGame(); };
  ScreenManager::setCurrentScreen(ScreenType::LOADING_SCREEN);
  NumberFormatter::setLocale(GameConfig::language);
}

void Game::initGame() {
  NetworkManager::instance().initialize();
  prisonCamp().initialize();
  StyleManager::initialize(this);
  TipManager::initialize(StageManager::gpuStage);
  // The ground of most windows stays loaded: without it they open black.
  const Text ground = ResourcePath::getBackgrounds("tabbg").address;
  ResourceManager::usePacket(ground);
  // Nothing has to happen on arrival, hence the empty callback; the packet only needs to be in
  // memory.
  ResourceManager::loadPacket(ground, this, [](TexturePacket*) {});

  // The clip may be missing, so both this block and onStageTouch() check for null. It plays once
  // and then takes itself off the display list, while waveMovie_ keeps it alive for the next
  // touch.
  waveMovie_ = StyleManager::resource->createFrameAnimation("EffectWave", 40);
  if (waveMovie_) {
    waveMovie_->setPivot(22, 22);
    waveMovie_->setTouchable(false);
    waveMovie_->loop = false;
    waveMovie_->addEventListener(COMPLETE, this, [this] { waveMovie_->removeFromParent(); });
  }
  StageManager::gpuStage->addEventListener(TOUCH, this, &Game::onStageTouch);

  SystemManager::registDiviceState([this] { onGameDeactivate(); }, [this] { onGameBack(); },
                                   [this] { onGameActive(); }, [this] { onIosSuspend(); });
  Controller::initialize<MessageController>();
  Controller::initialize<WindowController>();
  Controller::initialize<SoundController>();
  NResponder::add(SpecialCity::VISIT, this,
                  [](i32 cityId) { WorldMediator::home().gotoWorldCityPlace(cityId); });
  // Comes last, so that the controllers and handlers above are registered before the login screen
  // opens.
  enterGame();
}

void Game::enterGame() { ScreenManager::setCurrentScreen(ScreenType::QUICK_LOGIN_SCREEN); }

// Silences the game, leaves the world map and notes the time for onGameActive(). A running battle
// gets BATTLE_RETURN on devices other than a PC.
void Game::onGameDeactivate() {
  auto& sound = SoundModelLocator::instance();
  sound.activeSoundAndMusic(false);
  Log::fatal(this, "onGameDeactivate");
  SDKManager::onPauseSDK();
  if (ScreenManager::currentScreen() == ScreenType::WORLD_SCREEN) leaveWorldMap();
  m_DeactivateTime_ = Clock::millis();
  sound.pause();
  if (!SystemManager::isPC() && ScreenManager::currentScreen() == ScreenType::BATTLE_SCREEN)
    NResponder::dispatch(ApplicationCMD::BATTLE_RETURN);
  if (GameConfig::savelog) guarded([this] { saveLog(); });
  NResponder::dispatch(ApplicationCMD::ON_GAME_DEACTIVATE);
}

// Closes the world map. The world changes while the client is in the background, so the map is loaded again
// when the player returns.
void Game::leaveWorldMap() {
  if (WindowManager::isOpen(WindowType::WINDOW_RANDOM_EVENT))
    WindowManager::hideWindow(WindowType::WINDOW_RANDOM_EVENT);
  // Set ahead of the connection check: without a connection the screen stays as it is, but the map
  // is still marked for a refresh.
  WorldModelLocator::getInstance().needRefreshWorld = true;
  if (!MessageManager::instance().connected()) return;
  ScreenManager::setCurrentScreen(ScreenType::GAMEWORLD_SCREEN);
  WindowManager::hideCurrentWindow();
}

// Undoes the muting and measures the absence, except on a PC. The limit is 180,000 ms, or three
// minutes: after 200,000 ms the player is returned to the login, after 60,000 ms play simply goes
// on.
void Game::onGameActive() {
  constexpr i64 LONGEST_ABSENCE = 180'000;
  auto& sound = SoundModelLocator::instance();
  sound.activeSoundAndMusic(true);
  Log::fatal(this, "onGameActive");
  sound.resume();
  SDKManager::onResumeSDK();
  if (!SystemManager::isPC()) {
    // A value of 0 means that there is no absence to measure. Clearing it below makes one long
    // absence count once, even if a further activation follows without a deactivation.
    if (m_DeactivateTime_ > 0 && Clock::millis() - m_DeactivateTime_ > LONGEST_ABSENCE) {
      m_DeactivateTime_ = 0;
      // On the login screen the player may just have logged in through the store's application, so this login
      // must not be interrupted.
      if (ScreenManager::currentScreen() != ScreenType::QUICK_LOGIN_SCREEN)
        MessageManager::instance().returnToLogin();
    }
    BattleManager::closeAllBattleBeginWindow();
  }
  NResponder::dispatch(ApplicationCMD::ON_GAME_ACTIVATE);
  i32 window = WindowManager::currentWindow();
  if (SystemManager::isIOS() && (window == OthersType::GROUP_VERY || window == OthersType::WINDOW_VERY))
    WindowManager::hideAllWindow();
}

void Game::onIosSuspend() {
  NResponder::dispatch(ApplicationCMD::ON_GAME_SUSPEND);
  Log::fatal(this, "onIosSuspend");
}

// Leaving takes two presses, each within five seconds of the one before. On a PC, a press that is
// swallowed by a loading window or used up by leaveTopmost() does not count and also resets the
// count.
void Game::onGameBack() {
  // While a window is loading, the back key has no effect, since the player probably means to close that
  // window and not the game.
  if (SystemManager::isPC() && (WindowLoader::isInTheWay() || leaveTopmost())) {
    m_backCount_ = 0;
    return;
  }
  ++m_backCount_;
  // Each press restarts the five seconds. With presses at 0 s and 4 s the count reaches 2 and the
  // client exits; with presses at 0 s and 6 s the second is a first press again.
  clearTimer(m_backTime_);
  m_backTime_ = setTimeout(this, 5000, [this] { m_backCount_ = 0; });
  if (m_backCount_ >= 2) {
    SDKManager::exitSdk();
  } else if (!SDKManager::quitGameTipsSpecial()) {
    // Shown only if the SDK has not given a notice of its own, which it reports by returning true.
    TipManager::tip(tr("system.quitGame"), 2000, "C");
  }
}

// Writes the log and the sent chat lines as two files into the home folder. It does nothing
// outside of a native application.
void Game::saveLog() {
  if (!Application::isNativeApplication()) return;
  const Text log = StringUtil::join(Log::getAllLogs(), "\n");
  Text chat;
  for (const auto& line : ChatModelLocator::instance().chatSendList)
    chat += "[" + line.time + "]" + line.content + "\n";
  const auto write = [this](const char* name, const Text& text) {
    Log::log(this, "saveLog file:", FileUtil::writeFile(File::home().resolve(name), text).url());
  };
  write("zolt_log.txt", log);
  write("zolt_chat.txt", chat);
}

// Adds one entry to a list separated by "|". If the file holds "A_x" and font B lacks y, it
// becomes "A_x|B_y". The file is read and rewritten as a whole, and an absent or empty file starts
// the list without a separator.
void Game::postMissingChar(const Text& font, const Text& character) {
  if (!GameConfig::checkMissingChar || !Application::isNativeApplication()) return;
  File file = FileUtil::getFile("missing_char.txt");
  auto known = file.readAll();
  Text entries = known && !known->empty() ? Text(textOf(*known)) + "|" : "";
  FileUtil::writeFile(file, entries + font + "_" + character);
  Log::log(this, "missing char ", character, " :", file.url());
}

// Reacts when a finger or button is released, not when it is pressed.
void Game::onStageTouch(TouchEvent& event) {
  const Touch* touch = event.getTouch(StageManager::gpuStage, TouchPhase::Ended);
  if (!touch) return;
  if (SystemManager::isPC()) m_backCount_ = 0;  // who plays on does not mean to leave
  if (!waveMovie_) return;
  // The clip becomes a child of this object, so the stage position has to be converted to local
  // coordinates first.
  Point place = globalToLocal(touch->global());
  waveMovie_->setPosition(place.x, place.y);
  addChild(waveMovie_);
}

}  // namespace game
