/*
 * Runs the whole client without a display up to its login screen and checks how it reacts to the
 * Back key and to being sent to the background. The fixture opens the application for the platform
 * its subclass names, and the tests then move the clock by hand, so minutes of absence cost no
 * real time.
 */
#include <gtest/gtest.h>

#include "engine/app/application.h"
#include "engine/core/clock.h"
#include "engine/core/loop.h"
#include "framework/core/responder/n_responder.h"
#include "game/base/game_config.h"
#include "game/component/managers/screen_manager.h"
#include "game/component/window_loader.h"
#include "game/constant/application_cmd.h"
#include "game/start/startup.h"
#include "tests/engine/temp_folder.h"
#include "tests/support/views.h"

namespace game {
namespace {

// A client whose login screen is open.
class Started : public testing::Test, public Owner {
 protected:
  explicit Started(Platform platform) : platform_(platform) {}
  void SetUp() override {
    // TearDown leaves an application open for other tests, so it has to be closed before one for
    // this platform can be opened.
    Application::close();
    ASSERT_TRUE(Application::open({.headless = true, .platform = platform_}));
    GameConfig::servicePath = File::application().resolve("media/en_US/config/service.xml").url();
    Application::nativeStage().addChild(make<Startup>());
    waitFor(ScreenType::QUICK_LOGIN_SCREEN);
  }
  void TearDown() override {
    forgetViews();
    Application::nativeStage().removeChildren(true);
    Application::close();
    // Restores the desktop platform for other tests.
    Application::open({.headless = true, .width = 200, .height = 100});
  }
  // Gives up after 2000 turns. A failed ASSERT ends only this helper, so the calling test still
  // goes on.
  void waitFor(i32 screen) {
    for (int i = 0; i < 2000 && !ScreenManager::isOpen(screen); ++i) Application::turn(10);
    ASSERT_TRUE(ScreenManager::isOpen(screen));
  }
  void pressBack() {
    KeyEvent event(KEY_DOWN, Key::Back);
    Application::key(event);
  }
  void leaveFor(i64 milliseconds) {
    Application::setActive(false);
    Clock::advance(milliseconds);
    Application::setActive(true);
  }

  TempFolder home;

 private:
  const Platform platform_;
};
struct OnAPhone : Started {
  OnAPhone() : Started(Platform::Android) {}
};
struct AtADesk : Started {
  AtADesk() : Started(Platform::Pc) {}
};

TEST_F(OnAPhone, LeavesByTwoQuickPressesAndComesBackToWhereItWas) {
  pressBack();
  // Two presses 5000 milliseconds apart are no pair, but the second one starts a new attempt. The
  // third follows it after 4000 and completes the pair.
  Clock::advance(5000);
  pressBack();
  EXPECT_FALSE(Application::isExiting());
  Clock::advance(4000);
  pressBack();
  EXPECT_TRUE(Application::isExiting());

  ScreenManager::setCurrentScreen(ScreenType::GAMEWORLD_SCREEN);
  waitFor(ScreenType::GAMEWORLD_SCREEN);
  // An absence of 100 seconds keeps the world screen, while one of 180.1 seconds leads back to the
  // login.
  leaveFor(100'000);
  EXPECT_EQ(ScreenManager::currentScreen(), ScreenType::GAMEWORLD_SCREEN);
  leaveFor(180'100);
  EXPECT_EQ(ScreenManager::currentScreen(), ScreenType::QUICK_LOGIN_SCREEN);

  int returns = 0;
  // Coming back is announced with BATTLE_RETURN only on the battle screen, so the first absence,
  // on the login screen, must not raise the count.
  NResponder::add(ApplicationCMD::BATTLE_RETURN, this, [&] { ++returns; });
  leaveFor(10);
  EXPECT_EQ(returns, 0);
  ScreenManager::setCurrentScreen(ScreenType::BATTLE_SCREEN);
  leaveFor(10);
  EXPECT_EQ(returns, 1);
}

TEST_F(AtADesk, EscapeNeitherClosesNorLeavesWhileSomethingLoads) {
  auto loader = make<WindowLoader>();
  loader->show(nullptr);
  // Three presses would be more than enough to leave, yet none of them counts while the loader is
  // shown.
  for (int i = 0; i < 3; ++i) pressBack();
  EXPECT_FALSE(Application::isExiting());
  loader->hide();
  Application::turn(0);
  pressBack();
  const Point nowhere{2, 2};
  // A touch between two presses cancels the first one. The press after it therefore counts as a
  // first press again, and only the one after that exits.
  Application::touch(0, TouchPhase::Began, nowhere);
  Application::touch(0, TouchPhase::Ended, nowhere);
  Application::turn(10);
  pressBack();
  EXPECT_FALSE(Application::isExiting()) << "the player has gone on";
  pressBack();
  EXPECT_TRUE(Application::isExiting());
}

}  // namespace
}  // namespace game
