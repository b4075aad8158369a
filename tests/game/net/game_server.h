#pragma once
#include <gtest/gtest.h>
#include <netinet/tcp.h>

#include "engine/app/application.h"
#include "engine/codec/xml.h"
#include "engine/core/errors.h"
#include "engine/core/loop.h"
#include "game/base/game_config.h"
#include "game/base/locale_manager.h"
#include "game/component/g_alert.h"
#include "game/component/g_button.h"
#include "game/component/managers/layer_manager.h"
#include "game/component/managers/screen_manager.h"
#include "game/component/managers/stage_manager.h"
#include "game/component/managers/style_manager.h"
#include "game/component/managers/tip_manager.h"
#include "game/component/screen.h"
#include "game/constant/application_cmd.h"
#include "game/constant/screen_type.h"
#include "game/resource/resource_manager.h"
#include "game/service/message_controller.h"
#include "game/service/message_manager.h"
#include "tests/engine/temp_folder.h"
#include "tests/engine/test_server.h"
#include "tests/support/loads.h"
#include "tests/support/views.h"

namespace game {

// Converts hexadecimal digits to bytes: "000A 01FC".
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

// One port of a game server. The test sends and receives single bytes, in the main thread.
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
  void finish() { ::shutdown(client_, SHUT_WR); }  // closes the connection after all sent bytes have arrived
  void reset() {                                   // closes the connection with an error
    TestServer::Peer{client_}.reset();
    hangUp();
  }
  void hangUp() {
    if (int fd = client_.exchange(-1); fd >= 0) ::close(fd);
  }

 private:
  std::atomic<int> client_ = -1;
  TestServer server_{[this](auto& peer) {
    int on = 1;  // disables Nagle's algorithm, so that pieces are not joined
    ::setsockopt(peer.fd, IPPROTO_TCP, TCP_NODELAY, &on, sizeof on);
    client_ = ::dup(peer.fd);
  }};
};

const Text HANDSHAKE = hex("0017 0210 000F") + "{extraInfo:'1'}";  // followed by a sequence number
const Text HANDSHAKE_ANSWER = hex("0006 01FF 0000");

// A client with a manual clock and empty screens.
struct NetTest : testing::Test {
  TempFolder folder;  // for the files that the client stores
  MessageManager& manager = MessageManager::instance();
  int logins = 0;

  static void SetUpTestSuite() {
    Application::close();  // creates a new stage, independent of earlier tests
    ASSERT_TRUE(Application::open({.headless = true, .width = 1280, .height = 720}));
    auto* root = StageManager::gpuRoot = Application::stage().add<Container>();
    static Ref<TextureResource> shared;
    ResourceManager::removeTextureResource("global");
    shared = make<TextureResource>("global");
    StyleManager::initialize(root);
    LayerManager::initialize(root);
    TipManager::initialize(&Application::stage());
    for (i32 id :
         {ScreenType::QUICK_LOGIN_SCREEN, ScreenType::CREATE_ROLE_SCREEN, ScreenType::GAMEWORLD_SCREEN})
      ScreenManager::registScreen<Screen>(id);
    onNote([](std::string_view) {});
    Controller::initialize<MessageController>();
  }
  static void TearDownTestSuite() { forgetViews(); }
  void SetUp() override {
    Clock::useManual();
    LocaleManager::setLang(Xml::parse(
        "<texts><system><tipCloseServer text='closed'/><tipDisconnect text='disconnected'/></system>"
        "<consume><type20 text='Reinforce for {0}?'/></consume></texts>"));
    onNote([](std::string_view) {});
    enter(ScreenType::GAMEWORLD_SCREEN);
  }
  void TearDown() override {
    manager.logout();
    settle();
    while (alert()) press(0);
    onNote({});
    Clock::useSystem();
  }

  static GAlert* alert() {
    for (const auto& child : LayerManager::getLayer(LayerManager::LAYER_NAME_WINDOW)->children())
      if (auto* box = dynamic_cast<GAlert*>(child.get()); box && box->isOpen()) return box;
    return nullptr;
  }
  static Text alertText() { return alert() ? alert()->data().toText() : ""; }
  static void press(int button) {  // a button of the alert: 0 is yes, 1 is no
    for (const auto& child : List<Ref<DisplayObject>>(alert()->children()))
      if (dynamic_cast<GButton*>(child.get()) && button-- == 0) child->dispatchEventWith(TRIGGERED);
    Clock::advance(1000);
    Application::turn();
  }
  static void enter(i32 screen) {
    ScreenManager::setCurrentScreen(screen);
    ASSERT_TRUE(pumpUntil([=] {
      Clock::advance(100);
      return ScreenManager::isOpen(screen);
    }));
  }
  void start(List<i32> ports) {
    manager.initialize("127.0.0.1", std::move(ports), [this] { ++logins; });
  }
  void login(GameServer& server) {
    server.hangUp();
    start({server.port()});
    ASSERT_TRUE(pumpUntil([&] { return server.hasClient() && manager.connected(); }));
    EXPECT_EQ(server.receive(23).substr(0, 21), HANDSHAKE);
    server.send(HANDSHAKE_ANSWER);
    ASSERT_TRUE(pumpUntil([&] { return manager.handshakeSuccess(); }));
  }
  static void settle() {  // waits until all animations have ended
    for (int frame = 0; frame < 30; ++frame) {
      Clock::advance(100);
      frameSignal()(0.1);
    }
  }
  // Waits until all pending messages have arrived, and until unexpected ones would have arrived.
  static void idle() {
    pumpUntil([] { return false; }, 30);
    EXPECT_TRUE(pumpUntil([] { return hasAllArrived() && !TCPService::isConnecting(); }));
  }
};

}  // namespace game
