/*
 * Logs out and in again within one run and checks what a session leaves behind. The written
 * contents of all session models are taken after a first logout and compared with those after a
 * second one, while bindings and client switches have to outlast both. Further tests cover old
 * chat lines that a login brings and the end of the loading wheel.
 */
#include <gtest/gtest.h>

#include "engine/codec/json.h"
#include "game/base/timer_manager.h"
#include "game/component/answer_wait.h"
#include "game/model/chat_model_locator.h"
#include "game/model/item_model_locator.h"
#include "game/model/main_model_locator.h"
#include "game/model/player_model_locator.h"
#include "game/net/message/common.h"
#include "tests/support/realm_run.h"

namespace game {
namespace {

struct Sessions : testing::Test, RealmRun {
  static void logOut() { MessageManager::instance().logout(); }
  void logIn() {
    passUntil([] { return find("btn_login_quick") != nullptr; }, "the login screen does not come back");
    pass(1000);
    tap("btn_login_quick");
    passUntil([] { return ScreenManager::isOpen(ScreenType::GAMEWORLD_SCREEN); }, "no second login");
  }
  // The model's address serves as key, which lets two snapshots be compared model by model.
  static std::map<Model*, Text> contents() {
    std::map<Model*, Text> all;
    for (Model* model : SessionState::all()) all[model] = writeJson(model->source());
    return all;
  }
};

TEST_F(Sessions, LeaveEveryModelOfALordClean) {
  auto& player = PlayerModelLocator::instance();
  auto& city = MainModelLocator::instance();
  Text shownName;
  player.bind(player.name, this, [&](const Text& name) { shownName = name; });
  const Text lord = player.name;
  ASSERT_NE(lord, "");
  logOut();
  EXPECT_EQ(shownName, "");
  const auto clean = contents();

  logIn();
  EXPECT_EQ(shownName, lord) << "the binding has stayed";
  tell(AreaGCMessage::GC_BUILDING_UPGRADE_QUEUE, {.autoLeft = 3});
  ASSERT_TRUE(city.autoLeft == 3 && city.areaList && !player.herosAll.empty() &&
              !ItemModelLocator::instance().bags.empty());
  player.curWeek = 9;
  TimerManager::addClock("of the lord", 3600);
  player.isChatShowSys = false;
  bool hasRung = false;
  // Due after 100 ms, while a full second passes after the logout; it stays silent only if the
  // logout cancels it.
  setTimeout(whileLoggedIn(), 100, [&] { hasRung = true; });
  logOut();
  pass(1000);
  EXPECT_FALSE(hasRung);
  EXPECT_EQ(TimerManager::getClock("of the lord"), nullptr);
  // Checks the switch and sets it back to true in one step, before the contents are compared.
  EXPECT_FALSE(std::exchange(player.isChatShowSys, true)) << "a switch of the client";
  EXPECT_TRUE(city.autoLeft == 0 && !city.areaList && player.herosAll.empty() &&
              ItemModelLocator::instance().bags.empty());
  auto now = contents();
  for (const auto& [model, content] : clean) EXPECT_EQ(now[model], content) << typeid(*model).name();
}

TEST_F(Sessions, TellWhatWasSaidBeforeWithoutABubble) {
  int lines = 0, bubbles = 0;
  // Registered before the logout, so that it hears the lines that come with the new login.
  NResponder::add(ApplicationCMD::GC_CHAT_MSG, this, [&](const ChatLine& line) {
    ++lines;
    bubbles += line.kingstr > 0;
  });
  logOut();
  logIn();
  // Without a single line, the check for bubbles would pass for nothing.
  EXPECT_GT(lines, 0);
  EXPECT_EQ(bubbles, 0);
}

TEST_F(Sessions, TheWheelGivesUpOnAServerThatDoesNotAnswer) {
  busyUntil(CommonGCMessage::GC_WEBURL_RESPONSE);
  busyUntil(CommonGCMessage::GC_SYS_CONST, 60'000);
  // The first wait has run out by now, but the second was given 60 seconds and keeps the wheel
  // turning until its answer comes.
  pass(ANSWER_PATIENCE);
  EXPECT_TRUE(ScreenManager::loadingState());
  tell(CommonGCMessage::GC_SYS_CONST, {});
  EXPECT_FALSE(ScreenManager::loadingState());
  // Switched on by hand, with no answer awaited, the wheel still has to stop by itself.
  ScreenManager::setLoadingState(true);
  pass(11'000, 1000);
  EXPECT_FALSE(ScreenManager::loadingState());
}

}  // namespace
}  // namespace game
