// Sends random messages and bytes to the client. The same seed gives the same data, independent of the
// machine's speed. To run it for longer:
//   NOISE_SECONDS=60 NOISE_SEED=8 ctest --test-dir build/release -R Noise -V
#include <malloc.h>

#include <chrono>

#include "engine/core/utf8.h"
#include "game/component/managers/window_manager.h"
#include "game/component/view_class.h"
#include "game/model/chat_model_locator.h"
#include "game/model/game_func_model_locator.h"
#include "game/net/message/character.h"
#include "game/net/message/common.h"
#include "game/resource/resource_path.h"
#include "tests/game/net/game_server.h"
#include "tests/support/client_run.h"
#include "tests/support/noise.h"
#include "tests/support/quad_painter.h"

namespace game {
namespace {

int setting(const char* name, int usual) {
  const char* wanted = std::getenv(name);
  return wanted ? std::atoi(wanted) : usual;
}

// Connects to the client as a server and sends random data.
class Madman : public Owner {
 public:
  Madman() : noise_(static_cast<u32>(setting("NOISE_SEED", 7))) {
    NResponder::add(ApplicationCMD::PING, this, [this](i32 client, i32 server) {
      heard_ = {client, server};
    });
    uncaughtError().add(this, [](const UncaughtError& error) { ADD_FAILURE() << error.message; });
  }
  bool goesOn(int session, int least) const {
    return !testing::Test::HasFailure() && (session < least || std::chrono::steady_clock::now() < end_);
  }
  void login() {
    server_.hangUp();
    manager_.initialize("127.0.0.1", {server_.port()}, {});
    ASSERT_TRUE(pumpUntil([&] { return server_.hasClient() && manager_.connected(); }));
    server_.send(HANDSHAKE_ANSWER);
    expectGoodFrameHandled();
  }
  void sendFrames() {
    Text frames;
    for (const Text& frame : noise_.frames()) frames += frame;
    send(frames);
    expectGoodFrameHandled();
  }
  void sendBytesAndHangUp() {
    send(noise_.bytes(noise_.below(100'000)));
    server_.finish();
    ASSERT_TRUE(pumpUntil([&] { return !manager_.handshakeSuccess(); }));
  }

 private:
  void send(std::string_view bytes) {  // divided at random positions
    for (std::size_t at = 0, piece; at < bytes.size(); at += piece) {
      piece = 1 + noise_.below(8000);
      server_.send(bytes.substr(at, piece));
      runPosted();
    }
  }
  void expectGoodFrameHandled() {
    const std::pair ping(++pings_, 0x600D);
    ByteBuffer body;
    CommonGCMessage::GC_PING.encode(body, {.clientTime = ping.first, .serverTime = ping.second});
    server_.send(frameOf(CommonGCMessage::GC_PING.id, Text(textOf(body))));
    ASSERT_TRUE(pumpUntil([&] { return heard_ == ping; }, 60'000));
  }

  MessageManager& manager_ = MessageManager::instance();
  Noise noise_;
  GameServer server_;
  i32 pings_ = 0;
  std::pair<i32, i32> heard_;
  std::chrono::steady_clock::time_point end_ =
      std::chrono::steady_clock::now() + std::chrono::seconds(setting("NOISE_SECONDS", 0));
};

void dismissAlerts() {
  while (NetTest::alert()) {
    TipManager::onStageModalTouch();
    NetTest::settle();
  }
}

i64 heapInUse() {
  const struct mallinfo2 heap = mallinfo2();
  return static_cast<i64>(heap.uordblks + heap.hblkhd);
}

// Measures the growth of the heap. The allocator's caches for each thread would count as used memory and vary
// with the load of the machine, so tests/module.cmake disables them for this test.
struct NoiseTest : NetTest {};

TEST_F(NoiseTest, LeavesTheMemorySteady) {
  for (const auto& [id, window] : ViewClassEntry::windows())
    WindowManager::registWindow(id, [] { return make<Window>(); });
  for (i32 id = 1; id < 100; ++id) ScreenManager::registScreen<Screen>(id);
  // Random messages may start tutorials, whose steps load pictures.
  ResourcePath::initialize(
      Xml::parse("<game><atfPath url='art/'><heroHalfImage url='hero'/><characterHalfImage url='lord'/>"
                 "<tutorialImage url='guide'/></atfPath></game>"));
  // The client stores the state of each menu entry. All entries are created here, because random messages
  // would need minutes to create them.
  for (i32 id = 0; id < GameFuncModelLocator::FIRST_WINDOW; ++id)
    GameFuncModelLocator::instance().conditionOpenList({{id, 1, R"({"shine":1})"}});
  // The text shaper caches a plan for each script. All plans are created here, because random texts rarely
  // contain new scripts.
  Text scripts;
  for (char32_t letter = 0x100; letter < 0x20000; letter += 0x10) {
    appendChar(scripts, letter);
    scripts += "<br>";
  }
  TipManager::bubble(scripts);
  settle();
  // The chat stores the last thousand speakers, and each session adds only two or three.
  for (u32 id = 1; id <= 1000; ++id)
    ChatModelLocator::instance().addChatMessage(
        {.fromRoleName = Text(40, 'a'), .fromRoleUUID = Long::of(id)});
  auto& chat = ChatModelLocator::instance();
  auto& speakers = chat.chatPlayerListNew;
  const auto firstSpeakers = speakers;
  // The models keep the latest data, whose size varies. The minimum over several sessions is compared.
  constexpr int WARM_UP = 100, SESSIONS = 400;
  std::array<i64, 20> latest{};
  i64 warm = 0;
  int session = 0;
  for (Madman server; server.goesOn(session, SESSIONS); ++session) {
    server.login();
    // Names and ids of later speakers are longer, which would look like a leak.
    ASSERT_LE(speakers.size(), firstSpeakers.size());
    speakers = std::vector(firstSpeakers);
    // Data is kept for a player who logs in again, possibly over many sessions, but limited in size.
    ASSERT_LE(chat.chatList.size(), std::size_t{ChatConsts::MAX_CHATLINE});
    chat.chatList = chat.chatPersonlist = {};
    latest[static_cast<std::size_t>(session) % latest.size()] = heapInUse();
    if (session == WARM_UP) warm = std::ranges::min(latest);
    server.sendFrames();
    server.sendBytesAndHangUp();
    dismissAlerts();
    settle();
  }
  const i64 grown = std::ranges::min(latest) - warm;
  std::cout << session << " sessions, the heap has grown by " << grown << " bytes\n";
  EXPECT_LT(grown, 30'000);
}

// Repeats the test with the real home screen. Some messages open other screens. The tour tests all other
// views with random messages.
TEST(NoiseAtHome, EndsAtTheLoginWithNothingOpen) {
  TempFolder home;
  ClientRun client({.headless = true, .width = 1280, .height = 720});
  Clock::useManual();
  auto look = [] {
    QuadPainter painter;
    NetTest::settle();
    Application::stage().drawFrame(painter);
  };
  auto waitFor = [](auto screen) {
    ASSERT_TRUE(pumpUntil(
        [&] { return Clock::advance(100), frameSignal()(0.1), ScreenManager::isOpen(screen()); }, 60'000))
        << "screen " << ScreenManager::currentScreen() << ", window " << WindowManager::currentWindow();
  };
  Madman server;
  for (int session = 0; server.goesOn(session, 2); ++session) {
    server.login();
    const i32 screen = session % 2 ? ScreenType::GAMEWORLD_SCREEN_PALACE : ScreenType::GAMEWORLD_SCREEN;
    ScreenManager::setCurrentScreen(screen);
    waitFor([=] { return screen; });
    server.sendFrames();
    waitFor([] { return ScreenManager::currentScreen(); });
    look();
    server.sendBytesAndHangUp();
    dismissAlerts();
    look();
    EXPECT_EQ(WindowManager::currentWindow(), -1);
  }
  Clock::useSystem();
}

}  // namespace
}  // namespace game
