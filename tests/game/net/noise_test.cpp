// A server that has gone mad. The same seed plays the same noise, however busy the machine is; to listen
// longer:
//   NOISE_SECONDS=60 NOISE_SEED=8 ctest --test-dir build/release -R Noise -V
#include <malloc.h>

#include <chrono>

#include "engine/text/utf8.h"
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

// Plays sessions of noise to a client.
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
  void send(std::string_view bytes) {  // in pieces that end anywhere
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

// Blocks that the allocator keeps ready for each thread count as used, and how many there are depends on the
// machine's other work: this test runs without them (tests/room.cmake).
struct NoiseTest : NetTest {};

TEST_F(NoiseTest, LeavesTheMemorySteady) {
  for (const auto& [id, window] : ViewClassEntry::windows())
    WindowManager::registWindow(id, [] { return make<Window>(); });
  for (i32 id = 1; id < 100; ++id) ScreenManager::registScreen<Screen>(id);
  // Noise starts tutorials, whose steps show pictures.
  ResourcePath::initialize(
      Xml::parse("<game><atfPath url='art/'><heroHalfImage url='hero'/><characterHalfImage url='lord'/>"
                 "<tutorialImage url='guide'/></atfPath></game>"));
  // The marks of each menu entry are kept; noise would take minutes to come by all of them.
  for (i32 id = 0; id < GameFuncModelLocator::FIRST_WINDOW; ++id)
    GameFuncModelLocator::instance().conditionOpenList({{id, 1, R"({"shine":1})"}});
  // So is the shaper's plan for each script, which noise comes by only when its bytes happen to form a long
  // text.
  Text scripts;
  for (char32_t letter = 0x100; letter < 0x20000; letter += 0x10) {
    appendChar(scripts, letter);
    scripts += "<br>";
  }
  TipManager::bubble(scripts);
  settle();
  // The chat remembers its last thousand speakers, and noise brings only two or three a session.
  for (u32 id = 1; id <= 1000; ++id)
    ChatModelLocator::instance().addChatMessage(
        {.fromRoleName = Text(40, 'a'), .fromRoleUUID = Long::of(id)});
  auto& chat = ChatModelLocator::instance();
  auto& speakers = chat.chatPlayerListNew;
  const auto firstSpeakers = speakers;
  // The models hold what was said last, now more and now less: the least of some sessions is what has stayed.
  constexpr int WARM_UP = 100, SESSIONS = 400;
  std::array<i64, 20> latest{};
  i64 warm = 0;
  int session = 0;
  for (Madman server; server.goesOn(session, SESSIONS); ++session) {
    server.login();
    // The newcomers among them have longer names and ids, which would look like growth.
    ASSERT_LE(speakers.size(), firstSpeakers.size());
    speakers = std::vector(firstSpeakers);
    // What was said stays for a lord who comes back, sometimes for many sessions: up to a limit, and his own.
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

// With the real home screen listening, which some of the noise leaves for other screens. What noise does to
// each view is found by the tour.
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
