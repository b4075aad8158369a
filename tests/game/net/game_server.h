#pragma once
#include <gtest/gtest.h>

#include "engine/codec/xml.h"
#include "engine/core/errors.h"
#include "engine/core/loop.h"
#include "game/common/game_config.h"
#include "game/common/managers/locale_manager.h"
#include "game/common/pending.h"
#include "game/constant/application_cmd.h"
#include "game/constant/screen_type.h"
#include "game/net/message_controller.h"
#include "game/net/message_manager.h"
#include "tests/engine/temp_folder.h"
#include "tests/engine/test_server.h"

namespace game {

// "000A 01FC": bytes as they stand on the wire.
inline Text hex(std::string_view digits) {
  Text bytes, pair;
  for (char digit : digits) {
    if (digit != ' ') pair += digit;
    if (pair.size() < 2) continue;
    bytes += static_cast<char>(std::stoi(pair, nullptr, 16));
    pair.clear();
  }
  return bytes;
}

// One port of a game server. The test plays the server byte by byte, on the main thread.
class GameServer {
 public:
  ~GameServer() { hangUp(); }
  int port() const { return server_.port; }
  int connections() const { return server_.connections; }
  bool hasClient() const { return client_ >= 0; }
  void send(std::string_view bytes) { TestServer::Peer{client_}.send(bytes); }
  Text receive(std::size_t length) {
    timeval patience{2, 0};
    ::setsockopt(client_, SOL_SOCKET, SO_RCVTIMEO, &patience, sizeof patience);
    Text bytes;
    while (bytes.size() < length) {
      Text next = TestServer::Peer{client_}.receive(length - bytes.size());
      if (next.empty()) break;
      bytes += next;
    }
    return bytes;
  }
  void reset() {  // hangs up as a broken line does
    TestServer::Peer{client_}.reset();
    hangUp();
  }
  void hangUp() {
    if (int fd = client_.exchange(-1); fd >= 0) ::close(fd);
  }

 private:
  std::atomic<int> client_ = -1;
  TestServer server_{[this](auto& peer) { client_ = ::dup(peer.fd); }};
};

const Text kHandshake = hex("0017 0210 000F") + "{extraInfo:'1'}";  // and a sequence number
const Text kHandshakeAnswer = hex("0006 01FF 0000");

// A client with a clock that stands still, and the shell that it calls.
struct NetTest : testing::Test {
  TempFolder folder;  // for what the client stores
  MessageManager& manager = MessageManager::instance();
  Value::ListItems alert;  // the last: id, text, what its buttons do
  std::vector<Text> calls;
  int screen = ScreenType::GAMEWORLD_SCREEN;
  int logins = 0;

  void SetUp() override {
    Clock::useManual();
    LocaleManager::setLang(Xml::parse(
        "<texts><system><tipCloseServer text='closed'/><tipDisconnect text='disconnected'/></system>"
        "<consume><type20 text='Reinforce for {0}?'/></consume></texts>"));
    onNote([](std::string_view) {});
    [[maybe_unused]] static bool once = (Controller::initialize<MessageController>(), true);
    answerPending(
        [this](std::string_view call, const Value::ListItems& arguments) { return answer(call, arguments); });
  }
  void TearDown() override {
    manager.close();
    manager.initialize("", {}, {});  // forgets the session
    answerPending({});
    onNote({});
    Clock::useSystem();
  }
  virtual Value answer(std::string_view call, const Value::ListItems& arguments) {
    if (call == "TipManager.alert") alert = arguments;
    if (call == "ScreenManager.currentScreen") {
      if (arguments.empty()) return screen;
      screen = arguments[0].toInt();
    }
    calls.emplace_back(call);
    return {};
  }
  Text alertText() const { return alert.size() > 1 ? alert[1].toText() : ""; }

  void start(List<i32> ports) {
    manager.initialize("127.0.0.1", std::move(ports), [this] { ++logins; });
  }
  void login(GameServer& server) {
    start({server.port()});
    ASSERT_TRUE(pumpUntil([&] { return server.hasClient() && manager.connected(); }));
    EXPECT_EQ(server.receive(23).substr(0, 21), kHandshake);
    server.send(kHandshakeAnswer);
    ASSERT_TRUE(pumpUntil([&] { return manager.handshakeSuccess(); }));
  }
  static void idle() {
    pumpUntil([] { return false; }, 30);
  }
};

}  // namespace game
