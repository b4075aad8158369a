#include <gtest/gtest.h>

#include "engine/core/watching.h"
#include "game/component/managers/screen_manager.h"
#include "game/component/managers/window_manager.h"
#include "game/constant/application_cmd.h"
#include "game/constant/battle_codes.h"
#include "game/constant/window_type.h"
#include "game/model/battle_model_locator.h"
#include "game/model/chat_model_locator.h"
#include "tests/support/realm_run.h"

namespace game {
namespace {

using namespace ApplicationCMD;

struct Frames : DisplayObject {
  int drawn = 0;
  Rect contentBounds(const Matrix&) const override { return {}; }
  void render(Painter&, const DrawState&) override { ++drawn; }
};

// Whoever puts the phone down on a table finds it cool, wherever in the game he was.
struct AtRest : testing::Test, RealmRun {
  // The moments at which something was drawn in ten seconds, after a minute without a touch. Countdowns change
  // once a second. What changes at one moment may be drawn in two frames on a busy machine.
  void expectRest(const char* where) {
    SCOPED_TRACE(where);
    pass(2000);
    pass(WATCHED_FOR, 1000);
    int moments = 0;
    for (i64 passed = 0; passed < 10'000; passed += 50) {
      frames->drawn = 0;
      pass(50, 50);
      moments += frames->drawn > 0;
    }
    EXPECT_LE(moments, 12);
    RecordProperty(where, moments);
  }
  void show(i32 screen) {
    ScreenManager::setCurrentScreen(screen);
    passUntil([&] { return ScreenManager::isOpen(screen); }, "the screen does not open");
  }
  Frames* frames = Application::nativeStage().add<Frames>();
};

TEST_F(AtRest, NoScreenIsDrawnForNobody) {
  // What others say is shown whenever it comes, and may come in these ten seconds or not.
  NResponder::remove(ADD_ANNOUNCE_MARQUEE);
  NResponder::remove(GC_CHAT_MSG);
  expectRest("city");
  for (const auto& [window, name] : {std::pair{WindowType::WINDOW_DAILY_SIGN, "sign-in"},
                                     {WindowType::WINDOW_FIVE_ELEMENTS_ARRAY, "rings"},
                                     {WindowType::WINDOW_DRINK, "banquet"},
                                     {WindowType::WINDOW_LIANGDAO_ACTION, "ambush"}}) {
    watch();
    WindowManager::showWindow(window);
    passUntil([&] { return WindowManager::isOpen(window); }, name);
    expectRest(name);
  }
  WindowManager::hideAllWindow();
  show(ScreenType::WORLD_SCREEN);
  expectRest("map");
  show(6);
  expectRest("campaigns");
  tell(GC_BATTLE_INFO, {.npcs = {{.name = "Hua Xiong"}},
                        .battleID = 1,
                        .mapID = 1,
                        .battleType = BattleType::BATTLE_TYPE_FOG});
  passUntil([] { return WindowManager::isOpen(WindowType::WINDOW_BATTLE_BEGIN); }, "no line-up");
  expectRest("line-up");
  tell(GC_ENTER_BATTLEFIELD,
       {.battleType = BattleType::BATTLE_TYPE_FOG, .mapID = 1, .attackHeros = {{.heroUUID = Long(7, 1)}}});
  tell(GC_BATTLE_FINISH_REWARD, {});
  passUntil([] { return WindowManager::isOpen(WindowType::WINDOW_BATTLE_END); }, "no result");
  expectRest("result");
  MessageManager::instance().logout();
  passUntil([] { return ScreenManager::isOpen(ScreenType::QUICK_LOGIN_SCREEN); }, "no login");
  expectRest("login");
}

}  // namespace
}  // namespace game
