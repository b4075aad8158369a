#include <gmock/gmock.h>

#include "game/component/managers/window_manager.h"
#include "game/net/message/common.h"
#include "game/service/quest_manager.h"
#include "practice/server/game_server.h"
#include "tests/game/net/game_server.h"

namespace game {
namespace {

using testing::ElementsAre;
using testing::IsSupersetOf;

struct ConnectionTest : NetTest {};

TEST_F(ConnectionTest, GoesOnToTheNextPortUntilOneAnswersTheHandshake) {
  GameServer hangsUp, saysNothing, answers;
  start({closedPort(), hangsUp.port(), saysNothing.port(), answers.port()});
  CommonCGMessage::CG_PING(1);  // a stray message neither leaves nor skips a port
  idle();
  EXPECT_EQ(hangsUp.connections(), 0) << "the next port waits for a moment";
  Clock::advance(100);

  ASSERT_TRUE(pumpUntil([&] { return hangsUp.hasClient() && manager.connected(); }));
  EXPECT_EQ(manager.currentPort(), hangsUp.port());
  CommonCGMessage::CG_PING(2);
  hangsUp.hangUp();
  ASSERT_TRUE(pumpUntil([&] { return !manager.connected(); }));
  Clock::advance(100);

  ASSERT_TRUE(pumpUntil([&] { return saysNothing.hasClient() && manager.connected(); }));
  Clock::advance(29'999);
  EXPECT_TRUE(manager.connected());
  Clock::advance(1);
  EXPECT_FALSE(manager.connected());
  Clock::advance(100);

  ASSERT_TRUE(pumpUntil([&] { return answers.hasClient() && manager.connected(); }));
  EXPECT_EQ(answers.receive(23).substr(0, 21), kHandshake);
  Clock::advance(29'000);
  EXPECT_EQ(logins, 0);
  answers.send(kHandshakeAnswer + kHandshakeAnswer);
  ASSERT_TRUE(pumpUntil([&] { return manager.handshakeSuccess(); }));
  idle();
  Clock::advance(60'000);
  EXPECT_EQ(logins, 1);
  EXPECT_TRUE(manager.connected());
  EXPECT_EQ(alertText(), "");
}

TEST_F(ConnectionTest, TellsThatTheServerIsClosedWhenNoPortIsLeft) {
  start({closedPort()});
  manager.needShowTipMessage = false;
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
  NResponder::add(ApplicationCMD::SETTING_WINDOW_LOGOUT_GAME, &view, [&] { ++resets; });
  start({connecting.port(), shaking.port(), answers.port()});
  TCPService::setNetwork(false);
  TCPService::setNetwork(true);
  Clock::advance(100);

  ASSERT_TRUE(pumpUntil([&] { return shaking.hasClient() && manager.connected(); }));
  shaking.send(kHandshakeAnswer.substr(0, 3));
  Clock::advance(29'000);
  shaking.reset();
  ASSERT_TRUE(pumpUntil([&] { return !manager.connected(); }));
  Clock::advance(100);

  ASSERT_TRUE(pumpUntil([&] { return answers.hasClient() && manager.connected(); }));
  Clock::advance(29'000);  // the time of the port before is over, and means nothing
  answers.send(kHandshakeAnswer);
  ASSERT_TRUE(pumpUntil([&] { return manager.handshakeSuccess(); }));
  EXPECT_EQ(std::tuple(logins, resets, alertText()), std::tuple(1, 0, ""));
}

TEST_F(ConnectionTest, ASecondLoginHasToShakeHandsAgain) {
  GameServer first, hangsUp, saysNothing;
  login(first);
  first.hangUp();
  ASSERT_TRUE(pumpUntil([&] { return !manager.handshakeSuccess(); }));
  press(0);
  start({hangsUp.port(), saysNothing.port()});
  ASSERT_TRUE(pumpUntil([&] { return hangsUp.hasClient() && manager.connected(); }));
  hangsUp.hangUp();
  ASSERT_TRUE(pumpUntil([&] { return !manager.connected(); }));
  Clock::advance(100);
  ASSERT_TRUE(pumpUntil([&] { return saysNothing.hasClient() && manager.connected(); }));
  EXPECT_EQ(alertText(), "");
  Clock::advance(30'100);
  EXPECT_EQ(alertText(), "closed");
  EXPECT_EQ(logins, 1);
}

TEST_F(ConnectionTest, WhoLeavesDuringTheHandshakeIsNotLoggedIn) {
  GameServer server, next;
  start({server.port(), next.port()});
  ASSERT_TRUE(pumpUntil([&] { return server.hasClient() && manager.connected(); }));
  server.send(kHandshakeAnswer);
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
    CommonCGMessage::CG_PING(1);  // a view that still sends while everything closes
  });
  for (bool broken : {false, true}) {
    login(server);
    calls.clear();
    server.send(hex("0100 01FB 00"));  // the beginning of a message
    idle();
    broken ? server.reset() : server.hangUp();
    ASSERT_TRUE(pumpUntil([&] { return !manager.handshakeSuccess(); }));
    EXPECT_EQ(alertText(), "disconnected");
    EXPECT_EQ(std::exchange(QuestManager::instance().currentCompleteID, 0), -1);
