/*
 * Runs the client without a display against a realm that the fixture owns, and acts on it as a
 * player would. start creates the client and the traffic and waits for the server data; the
 * waiting helpers, and so sees, tap and write, need it to have run. find looks once, sees polls
 * it, and tap by name waits for the object before touching it.
 */
#pragma once
#include <gmock/gmock.h>

#include "engine/controls/input_field.h"
#include "engine/core/clock.h"
#include "engine/text/text_renderer.h"
#include "game/component/kit.h"
#include "game/component/managers/stage_manager.h"
#include "game/component/managers/window_manager.h"
#include "game/model/login_model_locator.h"
#include "game/model/service_model_locator.h"
#include "realm/server/realm.h"
#include "tests/engine/temp_folder.h"
#include "tests/support/client_run.h"
#include "tests/support/traffic.h"
#include "tests/support/views.h"

namespace game {

// Runs the complete client with a practice realm, and a player who uses the screens before the game.
struct EntranceTest : testing::Test {
  // Members are destroyed in reverse order, so the client goes before the realm and the folder.
  TempFolder folder;
  realm::Realm realm;
  std::optional<ClientRun> client;
  // Static for the sake of the static helpers. It outlives the fixture object, so TearDown has to
  // reset it while the client still exists.
  static inline std::optional<Traffic> traffic;

  void start(const char* language = "en_US", Settings settings = {}) {
    settings.headless = true;
    client.emplace(settings, ClientOptions{language, realm.serviceList(language)});
    traffic.emplace();
    ASSERT_TRUE(until([] { return !services().serverData.isNone(); }));
    pass(1000);
  }
  void TearDown() override {
    traffic.reset();
    // An image name that could not be resolved during the run fails the test, even if nothing else
    // did.
    EXPECT_THAT(GImage::missingNames(), testing::IsEmpty());
  }
  static LoginModelLocator& login() { return LoginModelLocator::instance(); }
  static ServiceModelLocator& services() { return ServiceModelLocator::getInstance(); }

  static bool until(const std::function<bool()>& holds) {
    return traffic->expectNews(), traffic->passUntil(holds, 50);
  }
  static void pass(i64 ms) { traffic->expectNews(), traffic->pass(ms, 50); }
  static bool comesTo(i32 screen) {
    return until([=] { return ScreenManager::isOpen(screen); });
  }
  static bool goesTo(i32 screen) { return ScreenManager::setCurrentScreen(screen), comesTo(screen); }

  // Returns the topmost object with this name or text.
  static DisplayObject* find(const Text& what) {
    // A later match replaces an earlier one, so the last in drawing order wins. Text in underline
    // tags also matches without them, which lets links be found by their words.
    DisplayObject* found = nullptr;
    for (DisplayObject* each : all()) {
      auto* text = dynamic_cast<TextRenderer*>(each);
      if (each->name() == what || (text && (text->text() == what || text->text() == "<u>" + what + "</u>")))
        found = each;
    }
    return found;
  }
  static bool sees(const Text& what) {
    return until([&] { return find(what); });
  }
  static void tap(const DisplayObject* object) {
    const Rect place = Application::toDevice(object->bounds(&Application::stage()));
    for (TouchPhase phase : {TouchPhase::Began, TouchPhase::Ended}) {
      Application::touch(1, phase, {place.x + place.width / 2, place.y + place.height / 2});
      pass(100);
    }
  }
  static void tap(const Text& what) {
    ASSERT_TRUE(sees(what)) << what;
    pass(500);  // the object may still be moving
    // Looked up again, since the object seen before the wait may have been replaced.
    tap(find(what));
  }
  static void write(InputField* input, const Text& text) {
    input->setText("");
    tap(input);
    if (!text.empty()) TextInput::entered()(text);
    pass(100);
  }
};

}  // namespace game
