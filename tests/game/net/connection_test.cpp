/*
 * Runs the client's connection manager against small test servers and checks what a player would
 * notice: alerts, the current screen and open windows. A connection goes from a list of ports to a
 * connected line, then to an answered handshake, and only then counts as a login. Before that
 * point a loss leads to the next port, after it the session ends. The tests move the clock
 * themselves and pump the network until a condition holds, so timeouts are checked to the exact
 * step without real waiting.
 */
#include <gmock/gmock.h>

#include "game/component/managers/window_manager.h"
#include "game/net/message/common.h"
#include "game/service/quest_manager.h"
#include "realm/server/game_server.h"
#include "tests/game/net/game_server.h"

namespace game {
namespace {

using testing::ElementsAre;
using testing::IsSupersetOf;

// An own name for the fixture, so that the tests are grouped under it; everything they use comes
// from NetTest.
struct ConnectionTest : NetTest {};

TEST_F(ConnectionTest, GoesOnToTheNextPortUntilOneAnswersTheHandshake) {
  // One server for each way a port can fail after it accepts, and one that works. The closed port
  // in front refuses the connection itself.
  GameServer hangsUp, saysNothing, answers;
  start({closedPort(), hangsUp.port(), saysNothing.port(), answers.port()});
  // A request before the connection is ready is ignored, and does not affect the choice of the port.
  CommonCGMessage::CG_PING(1);
  idle();
  EXPECT_EQ(hangsUp.connections(), 0) << "the next port waits for a moment";
  Clock::advance(100);

  ASSERT_TRUE(pumpUntil([&] { return hangsUp.hasClient() && manager.connected(); }));
  EXPECT_EQ(manager.currentPort(), hangsUp.port());
  // A request on a connected line without a handshake must not disturb the change of the port
  // either.
  CommonCGMessage::CG_PING(2);
  hangsUp.hangUp();
  ASSERT_TRUE(pumpUntil([&] { return !manager.connected(); }));
  Clock::advance(100);

  ASSERT_TRUE(pumpUntil([&] { return saysNothing.hasClient() && manager.connected(); }));
  // The limit for the handshake is 30'000: at 29'999 the line still stands, one step later it is
  // dropped.
  Clock::advance(29'999);
  EXPECT_TRUE(manager.connected());
  Clock::advance(1);
  EXPECT_FALSE(manager.connected());
  Clock::advance(100);

  ASSERT_TRUE(pumpUntil([&] { return answers.hasClient() && manager.connected(); }));
  // 23 bytes are taken from the line, but only the first 21, the length of HANDSHAKE, are
  // compared.
  EXPECT_EQ(answers.receive(23).substr(0, 21), HANDSHAKE);
  // Still 1'000 below the limit, so the late answer counts.
  Clock::advance(29'000);
  EXPECT_EQ(logins, 0);
  // The answer comes twice, and must still lead to one login.
  answers.send(HANDSHAKE_ANSWER + HANDSHAKE_ANSWER);
  ASSERT_TRUE(pumpUntil([&] { return manager.handshakeSuccess(); }));
  idle();
  // Twice the limit: the timeout must have ended with the handshake, or it would now cut a working
  // session.
  Clock::advance(60'000);
  EXPECT_EQ(logins, 1);
  EXPECT_TRUE(manager.connected());
  EXPECT_EQ(alertText(), "");
}

TEST_F(ConnectionTest, TellsThatTheServerIsClosedWhenNoPortIsLeft) {
  start({closedPort()});
  // The flag does not suppress this alert: without any port the player has to be told.
  manager.needShowTipMessage = false;
  // The clock has to move inside the loop, because the refusal comes from the network and the next
  // step waits for the clock.
  ASSERT_TRUE(pumpUntil([&] {
    Clock::advance(10);
    return !alertText().empty();
  }));
  EXPECT_EQ(alertText(), "closed");
  press(0);
  EXPECT_EQ(ScreenManager::currentScreen(), ScreenType::QUICK_LOGIN_SCREEN);
}

TEST_F(ConnectionTest, ALineThatGoesBeforeTheHandshakeOnlyCostsAPort) {
  GameServer connecting, shaking, answers;
  Owner view;
  int resets = 0;
  // The event announces the end of a session. None has begun here, so the count must stay 0.
  NResponder::add(ApplicationCMD::SETTING_WINDOW_LOGOUT_GAME, &view, [&] { ++resets; });
  start({connecting.port(), shaking.port(), answers.port()});
  // The network goes while the first port is still connecting, and is back before the wait for the
  // next port is over.
  TCPService::setNetwork(false);
  TCPService::setNetwork(true);
  Clock::advance(100);

  ASSERT_TRUE(pumpUntil([&] { return shaking.hasClient() && manager.connected(); }));
  // Three bytes of an answer stay behind. If they were kept for the next port, its answer would be
  // read at the wrong place.
  shaking.send(HANDSHAKE_ANSWER.substr(0, 3));
  // With the 29'000 and the 100 below, 58'100 pass after this connection, well past its limit of
  // 30'000, while the next port stays within its own.
  Clock::advance(29'000);
  shaking.reset();
  ASSERT_TRUE(pumpUntil([&] { return !manager.connected(); }));
  Clock::advance(100);

  ASSERT_TRUE(pumpUntil([&] { return answers.hasClient() && manager.connected(); }));
  Clock::advance(29'000);  // the timeout of the previous port has no effect
  answers.send(HANDSHAKE_ANSWER);
  ASSERT_TRUE(pumpUntil([&] { return manager.handshakeSuccess(); }));
  EXPECT_EQ(std::tuple(logins, resets, alertText()), std::tuple(1, 0, ""));
}

TEST_F(ConnectionTest, ASecondLoginHasToShakeHandsAgain) {
  GameServer first, hangsUp, saysNothing;
  login(first);
  first.hangUp();
  ASSERT_TRUE(pumpUntil([&] { return !manager.handshakeSuccess(); }));
  press(0);
  // The success of the first session must be forgotten here. Otherwise the next hang-up would
  // count as a lost session instead of a failed port.
  start({hangsUp.port(), saysNothing.port()});
  ASSERT_TRUE(pumpUntil([&] { return hangsUp.hasClient() && manager.connected(); }));
  hangsUp.hangUp();
  ASSERT_TRUE(pumpUntil([&] { return !manager.connected(); }));
  Clock::advance(100);
  ASSERT_TRUE(pumpUntil([&] { return saysNothing.hasClient() && manager.connected(); }));
  EXPECT_EQ(alertText(), "");
  // 30'000 until the silent port is given up, and 100 until the manager finds that no port is
  // left.
  Clock::advance(30'100);
  EXPECT_EQ(alertText(), "closed");
  EXPECT_EQ(logins, 1);
}

TEST_F(ConnectionTest, WhoLeavesDuringTheHandshakeIsNotLoggedIn) {
  GameServer server, next;
  start({server.port(), next.port()});
  ASSERT_TRUE(pumpUntil([&] { return server.hasClient() && manager.connected(); }));
  server.send(HANDSHAKE_ANSWER);
  // The answer is already sent but not yet read, so it arrives after the player has left and must
  // have no effect. The second port must not be tried either.
  manager.logout();
  Clock::advance(60'000);
  idle();
  EXPECT_EQ(std::tuple(logins, next.connections(), alertText()), std::tuple(0, 0, ""));
  EXPECT_EQ(ScreenManager::currentScreen(), ScreenType::QUICK_LOGIN_SCREEN);
}

TEST_F(ConnectionTest, ALostSessionEndsInTheLoginScreenAndLeavesNothingBehind) {
  GameServer server, other;
  Owner view;
  int resets = 0;
  NResponder::add(ApplicationCMD::SETTING_WINDOW_LOGOUT_GAME, &view, [&] {
    ++resets;
    CommonCGMessage::CG_PING(1);  // simulates a view that sends a request while all views are closing
  });
  // Both ways to lose a line, an orderly close and a reset, have to end alike. The same server is
  // used again for each login.
  for (bool broken : {false, true}) {
    login(server);
    // The size 0100 announces 256 bytes, but five arrive, so the client keeps waiting for the
    // rest.
    server.send(hex("0100 01FB 00"));  // an incomplete message
    idle();
    broken ? server.reset() : server.hangUp();
    ASSERT_TRUE(pumpUntil([&] { return !manager.handshakeSuccess(); }));
    EXPECT_EQ(alertText(), "disconnected");
    // Reads the value and sets it back to 0 at once, so that the second round cannot pass with the
    // -1 of the first.
    EXPECT_EQ(std::exchange(QuestManager::instance().currentCompleteID, 0), -1);
    CommonCGMessage::CG_PING(2);  // a request without a connection
    Clock::advance(60'000);
    EXPECT_EQ(alertText(), "disconnected");
    press(0);
    EXPECT_EQ(ScreenManager::currentScreen(), ScreenType::QUICK_LOGIN_SCREEN);
  }
  EXPECT_EQ(resets, 2);

  login(server);  // the rest of the incomplete message must not be prepended
  int pings = 0;
  NResponder::add(ApplicationCMD::PING, &view,
                  [&](i32 client, i32 now) { pings += client == 7 && now == 9; });
  // A whole message: 2 + 2 + 4 + 4 + 2 = 14 bytes, 000E. Behind the five old bytes it would be
  // swallowed as part of the 256.
  server.send(hex("000E 01FB 00000007 00000009 0000"));
  EXPECT_TRUE(pumpUntil([&] { return pings == 1; }));
  EXPECT_EQ(logins, 3);
}

TEST_F(ConnectionTest, TheLoginScreenDoesNotOpenAgainUnderAPlayerWhoIsThere) {
  GameServer server;
  login(server);
  enter(ScreenType::QUICK_LOGIN_SCREEN);
  manager.needShowTipMessage = false;
  server.hangUp();
  ASSERT_TRUE(pumpUntil([&] { return !manager.handshakeSuccess(); }));
  Owner view;
  int openings = 0;
  // Registered after the loss, so it counts only what opens later. The 1'000 below exceed the 200
  // after which the login screen opens in LeavingByChoiceShowsNoAlert.
  NResponder::add(ApplicationCMD::SCREEN_ENTER, &view, [&](i32) { ++openings; });
  Clock::advance(1000);
  EXPECT_EQ(openings, 0);
}

TEST_F(ConnectionTest, ALossInTheLoginScreenEndsTheWaitingAndIsTold) {
  GameServer server;
  enter(ScreenType::QUICK_LOGIN_SCREEN);
  login(server);
  // Simulates a player who waits for an answer. The loss has to end this state, since the answer
  // will not come.
  ScreenManager::setLoadingState(true);
  server.hangUp();
  ASSERT_TRUE(pumpUntil([&] { return !manager.handshakeSuccess(); }));
  EXPECT_FALSE(ScreenManager::loadingState());
  EXPECT_EQ(alertText(), "disconnected");
  press(0);
  EXPECT_TRUE(ScreenManager::isOpen(ScreenType::QUICK_LOGIN_SCREEN));
}

// This happens after minutes in the background: the login screen opens, although the connection still exists.
TEST_F(ConnectionTest, ALoginOverALivingSessionEndsItWithoutAWord) {
  GameServer server, next;
  Owner view;
  int resets = 0;
  NResponder::add(ApplicationCMD::SETTING_WINDOW_LOGOUT_GAME, &view, [&] { ++resets; });
  login(server);
  login(next);
  EXPECT_EQ(resets, 1);
  EXPECT_EQ(server.receive(1), "") << "the old line is closed";
  EXPECT_FALSE(ScreenManager::isOpen(ScreenType::GAMEWORLD_SCREEN)) << "it belongs to the former role";
  // GC_ENTER_GAME with an empty text, which opens the game world for the new role.
  next.send(hex("0006 04C4 0000"));
  EXPECT_TRUE(pumpUntil([] { return ScreenManager::isOpen(ScreenType::GAMEWORLD_SCREEN); }));
  // Gives a delayed step of the old session the time to show itself, as an alert or as the login
  // screen.
  Clock::advance(1000);
  EXPECT_EQ(alertText(), "");
  EXPECT_EQ(ScreenManager::currentScreen(), ScreenType::GAMEWORLD_SCREEN);
}

TEST_F(ConnectionTest, LeavingByChoiceShowsNoAlert) {
  GameServer server;
  login(server);
  manager.needShowTipMessage = false;
  manager.close();
  // The session is kept until the delay is over: it ends at 199 + 1 = 200.
  EXPECT_TRUE(manager.handshakeSuccess());
  CommonCGMessage::CG_PING(1);
  Clock::advance(199);
  EXPECT_EQ(ScreenManager::currentScreen(), ScreenType::GAMEWORLD_SCREEN);
  Clock::advance(1);
  EXPECT_EQ(ScreenManager::currentScreen(), ScreenType::QUICK_LOGIN_SCREEN);
  EXPECT_EQ(alertText(), "");
}

TEST_F(ConnectionTest, ALossInTheBackgroundWaitsForThePlayer) {
  GameServer server;
  login(server);
  Owner view;
  int resets = 0;
  NResponder::add(ApplicationCMD::SETTING_WINDOW_LOGOUT_GAME, &view, [&] { ++resets; });
  Application::setActive(false);
  server.hangUp();
  ASSERT_TRUE(pumpUntil([&] { return !manager.connected(); }));
  CommonCGMessage::CG_PING(1);
  EXPECT_EQ(alertText(), "");
  // The loss was noticed in the background, but the alert is held back until the player returns.
  Application::setActive(true);
  EXPECT_EQ(alertText(), "disconnected");
  EXPECT_EQ(resets, 1);
  press(0);
  login(server);
  Application::setActive(false);
  Application::setActive(true);
  EXPECT_TRUE(manager.isReady()) << "nothing waits for the next return";
}

// The practice realm's server uses the same message declarations.
TEST_F(ConnectionTest, TheServerAnswersRequestsByName) {
  realm::GameServer server;
  int left = 0;
  server.left.add(&server, [&] { ++left; });
  // The handler is registered with the client's own request function, and gets the request's
  // fields as arguments after the session.
  server.on(CommonCGMessage::CG_GET_HELP_INFO, [](realm::Session& session, i32 id) {
    session.send(ApplicationCMD::GC_THIRD_CHARGE_INFO, {.unusedInt1 = id, .unusedText = "help"});
  });
  server.on(CommonCGMessage::CG_REQUEST_TOKEN, [](realm::Session& session) { session.hangUp(); });
  Owner view;
  Text seen;
  NResponder::add(ApplicationCMD::GC_THIRD_CHARGE_INFO, &view,
                  [&](const auto& info) { seen = info.unusedText + std::to_string(info.unusedInt1); });

  // The first round ends by the server's hang-up, the second by the client's close. Both must
  // report the session as left and remove it from the list.
  for (int times : {1, 2}) {
    start({server.port()});
    ASSERT_TRUE(pumpUntil([&] { return manager.handshakeSuccess(); }));
    // Otherwise the "help7" of the first round would satisfy the second.
    seen.clear();
    CommonCGMessage::CG_JOIN_BATTLE(1, 2, 3);  // a request without a handler
    CommonCGMessage::CG_GET_HELP_INFO(7);
    EXPECT_TRUE(pumpUntil([&] { return seen == "help7"; }));
    EXPECT_EQ(server.sessions().size(), 1u);
    times == 1 ? CommonCGMessage::CG_REQUEST_TOKEN() : manager.close();
    EXPECT_TRUE(pumpUntil([&] { return left == times && !manager.connected(); }));
    EXPECT_TRUE(server.sessions().empty());
  }
}

TEST_F(ConnectionTest, AGatewayReadsItsLineBeforeTheHandshake) {
  GameConfig::platform = GameConfig::IN_WEB_FRAME;
  GameServer server;
  start({server.port()});
  ASSERT_TRUE(pumpUntil([&] { return server.hasClient() && manager.connected(); }));
  const Text line = "tgw_l7_forward\r\nHost:\r\n\r\n";
  // The setting is global, so it is put back before the check. The line was chosen while the
  // connection was made.
  GameConfig::platform = GameConfig::ON_DEVICE;
  EXPECT_EQ(server.receive(line.size() + 21), line + HANDSHAKE);
}

// A window that opens when the server has answered.
class Waiting : public Window {
 public:
  // Keeps the callback instead of calling it, so the test decides when the answer arrives.
  void prepareOpen(std::function<void()> onPrepared) override { prepared = std::move(onPrepared); }
  std::function<void()> prepared;
};

TEST_F(ConnectionTest, WindowsThatWaitForAnAnswerGiveUpWithTheLine) {
  GameServer server;
  login(server);
  auto layer = LayerManager::getLayer(LayerManager::LAYER_NAME_WINDOW);
  auto navigator = make<ViewNavigator>(layer);
  auto window = make<Waiting>();
  navigator->registView(1, Ref<Window>(window));
  navigator->showView(1);
  Clock::advance(4000);
  EXPECT_TRUE(navigator->isActiving(1));
  server.hangUp();
  ASSERT_TRUE(pumpUntil([&] { return !manager.connected(); }));
  // The answer of the lost session comes too late and must not open the window. The second
  // showView stores a new callback, and that one works.
  window->prepared();
  EXPECT_FALSE(window->isOpen());
  navigator->showView(1);
  EXPECT_TRUE(navigator->isActiving(1)) << "the player may try again";
  window->prepared();
  EXPECT_TRUE(window->isOpen());
  navigator->hideView(1);
}

// A view whose loading time is determined by the test.
template <class View>
class Slow : public View {
 public:
  // Holds the callback back until finishLoading, so that something else can happen while the view
  // loads.
  void loadTexture(ViewCallback onComplete, typename View::Progress) override { onLoaded_ = onComplete; }
  void finishLoading() { onLoaded_(this); }

 private:
  ViewCallback onLoaded_;
};

TEST_F(ConnectionTest, TheGameIsEnteredThoughTheRolesAreStillLoading) {
  GameServer server;
  login(server);
  auto roles = make<Slow<Screen>>();
  // The normal screen has to go first, so that the slow one takes its place.
  ScreenManager::unRegisterScene(ScreenType::CREATE_ROLE_SCREEN);
  ScreenManager::registScreen(ScreenType::CREATE_ROLE_SCREEN, [=] { return roles; });
  enter(ScreenType::QUICK_LOGIN_SCREEN);
  ScreenManager::showScreen(ScreenType::CREATE_ROLE_SCREEN);
  server.send(hex("0006 04C4 0000"));
  ASSERT_TRUE(pumpUntil([] { return ScreenManager::isOpen(ScreenType::GAMEWORLD_SCREEN); }));
  // The roles are ready only after the game world has opened, and must not replace it.
  roles->finishLoading();
  EXPECT_EQ(ScreenManager::currentScreen(), ScreenType::GAMEWORLD_SCREEN);
  EXPECT_FALSE(roles->isOpen());
}

// A dialog that opens the previous window when it closes.
class LeadingBack : public Window {
  // Tries to open a window during the clean-up itself. In the test below OPEN is 2, so this would
  // show BEFORE, which is 1.
  void onClose() override { WindowManager::showWindow(windowID - 1); }
};

TEST_F(ConnectionTest, ALossInAWindowLeavesNeitherWindowsNorQuestions) {
  enum : i32 { BEFORE = 1, OPEN, FADING, WAITING, LOADING };
  GameServer server;
  login(server);
  auto fading = make<Window>();
  fading->effect = make<FadeEffect>();
  auto waiting = make<Waiting>();
  auto loading = make<Slow<TextureWindow>>();
  auto screen = make<Slow<Screen>>();
  WindowManager::registWindow(BEFORE, [] { return make<Window>(); });
  i32 id = OPEN;
  // One window for each state a loss can meet: open, with a fade effect, waiting for an answer,
  // and loading. OnTop keeps the earlier ones open.
  for (Ref<Window> window : List<Ref<Window>>{make<LeadingBack>(), fading, waiting, loading}) {
    WindowManager::registWindow(id, [=] { return window; });
    WindowManager::showWindow(id++, Shown::OnTop);
  }
  ScreenManager::registScreen(ScreenType::WORLD_SCREEN, [=] { return screen; });
  ScreenManager::setCurrentScreen(ScreenType::WORLD_SCREEN);
  TipManager::alert(-1, "Really?");
  // The last argument makes this alert outlive the session. The questions before and after it must
  // disappear, as their answers no longer matter.
  TipManager::alert(-1, "Somebody else has logged in.", {}, {}, false);
  TipManager::alert(-1, "And this?");
  ASSERT_TRUE(WindowManager::isOpen(OPEN) && WindowManager::isOpen(FADING));

  server.hangUp();
  ASSERT_TRUE(pumpUntil([&] { return !manager.handshakeSuccess(); }));
  EXPECT_FALSE(WindowManager::isOpen(BEFORE));
  for (const char* told : {"Somebody else has logged in.", "disconnected"}) {
    settle();
    EXPECT_EQ(alertText(), told);
    press(0);
  }
  EXPECT_EQ(alertText(), "");
  // Everything that was under way finishes after the loss. None of it may open a window or a
  // screen now.
  waiting->prepared();
  loading->finishLoading();
  screen->finishLoading();
  settle();
  for (id = BEFORE; id <= LOADING; ++id)
    EXPECT_FALSE(WindowManager::isActiving(id) || WindowManager::isOpen(id)) << id;
  EXPECT_TRUE(ScreenManager::isOpen(ScreenType::QUICK_LOGIN_SCREEN));
  EXPECT_FALSE(screen->isOpen() || ScreenManager::loadingState() ||
               WindowManager::windowNavigator()->loadingState());

  // The clean-up must cancel the loading, not the registration of the window.
  login(server);
  WindowManager::showWindow(LOADING);
  loading->finishLoading();
  EXPECT_TRUE(loading->isOpen()) << "in the next session it opens as ever";
}

}  // namespace
}  // namespace game
