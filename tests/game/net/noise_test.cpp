// A server that has gone mad. The same seed plays the same noise, however busy the machine is; to listen
// longer:
//   NOISE_SECONDS=60 NOISE_SEED=8 ctest --test-dir build/release -R Noise -V
#include <malloc.h>

#include <chrono>
#include <random>
#include <set>

#include "engine/text/utf8.h"
#include "game/component/managers/window_manager.h"
#include "game/component/view_class.h"
#include "game/model/chat_model_locator.h"
#include "game/model/game_func_model_locator.h"
#include "game/net/message/character.h"
#include "game/net/message/common.h"
#include "game/resource/resource_path.h"
#include "game/start/window_table.h"
#include "tests/game/net/game_server.h"
#include "tests/support/client_run.h"
#include "tests/support/quad_painter.h"

namespace game {
namespace {

const Text kJson = R"({"count":-2147483648,"shine":1,"icon":1e99,"level":[],"name":{},"countryId":99})";

int setting(const char* name, int usual) {
  const char* wanted = std::getenv(name);
  return wanted ? std::atoi(wanted) : usual;
}

Text twoBytes(std::size_t value) { return {static_cast<char>(value >> 8), static_cast<char>(value)}; }
Text frameOf(i32 id, const Text& body) {
  return twoBytes(body.size() + 4) + twoBytes(static_cast<std::size_t>(id)) + body;
}

class Noise {
 public:
  explicit Noise(u32 seed) : random_(seed) {
    for (Receiver* receiver : Receiver::all())
      receiver->eachMessage([&](i32 id, wire::Fields fields) { messages_.emplace_back(id, fields); });
    std::ranges::sort(messages_);
  }
  std::size_t below(std::size_t limit) { return random_() % limit; }

  Text bytes(std::size_t length) {
    Text made(length, 0);
    for (char& byte : made) byte = static_cast<char>(below(256));
    return made;
  }
  // Each message of each family once, in any order, and between them some that are cut off or unheard of.
  Text frames(const std::set<i32>& except) {
    std::ranges::shuffle(messages_, random_);
    Text made;
    for (const auto& [id, fields] : messages_) {
      if (except.contains(id)) continue;
      const Text body = bodyOf(fields);
      made += frameOf(id, body);
      if (below(8) == 0) made += frameOf(id, body.substr(0, below(body.size() + 1)));
      if (below(8) == 0) made += frameOf(below(2) ? id : static_cast<i32>(below(65536)), bytes(below(60)));
    }
    return made;
  }

 private:
  // How many of the bytes the fields take; 0 when they do not suffice.
  static std::size_t lengthOf(wire::Fields fields, const Text& body) {
    ByteReader reader(bytesOf(body));
    wire::Values values(fields, reader);
    return reader.failed() ? 0 : body.size() - reader.bytesAvailable();
  }
  // Zeros are a valid body of every message. They are replaced from left to right, and the decoder itself
  // tells what stands where: a length is what cannot be huge, and that of a text grows the body byte for
  // byte.
  Text bodyOf(wire::Fields fields) {
    Text body(8192, 0);
    auto lengthWith = [&](std::size_t at, char byte, std::size_t count = 1) {
      body.replace(at, count, count, byte);
      std::size_t length = lengthOf(fields, body);
      body.replace(at, count, count, 0);
      return length;
    };
    const std::size_t calm = 2 + below(12);
    for (std::size_t at = 0, length = lengthOf(fields, body); at < length && at < 1000;) {
      // Most numbers have four bytes; asking for all of them at once saves most of the time.
      if (std::size_t numbers = lengthWith(at, 0x7F, 4) != 0 ? 4 : lengthWith(at, 0x7F) != 0; numbers > 0) {
        for (; numbers > 0 && at < length; --numbers) body[at++] = number(calm);
      } else if (lengthWith(at + 1, 1) == length + 1) {
        const Text words = text();
        body.replace(at, 2 + words.size(), twoBytes(words.size()) + words);
        at += 2 + words.size();
        length += words.size();
      } else {
        body[at + 1] = static_cast<char>(below(below(4) ? 4 : 12));
        at += 2;
        length = lengthOf(fields, body);
      }
    }
    EXPECT_NE(lengthOf(fields, body), 0u);
    return body.substr(0, lengthOf(fields, body));
  }
  // A byte of a number: mostly such that the number is small, as kinds, indices and keys are.
  char number(std::size_t calm) {
    if (below(calm) > 1) return 0;
    const std::size_t kinds[] = {1, below(8), below(8), below(256), 0x7F, 0x80, 0xFF};
    return static_cast<char>(kinds[below(std::size(kinds))]);
  }
  Text text() {
    const Text kinds[] = {"",
                          "",
                          "Cao",
                          "曹操.s1",
                          "-1",
                          "1e999",
                          "{0}{1}%s",
                          "\xE6\x9B\xFF",
                          Text(120, 'W'),
                          "<font size='900' color='#'><a href='event:'><b>&#x;</u>",
                          "file:///",
                          "../..",
                          "[1,",
                          kJson};
    return kinds[below(std::size(kinds))];
  }

  std::mt19937 random_;
  List<std::pair<i32, wire::Fields>> messages_;
};

// Plays sessions of noise to a client.
class Madman : public Owner {
 public:
  explicit Madman(int share = 0) : noise_(static_cast<u32>(setting("NOISE_SEED", 7) + share)) {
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
    server_.send(kHandshakeAnswer);
    expectGoodFrameHandled();
  }
  void sendFrames(const std::set<i32>& except = {}) {
    send(noise_.frames(except));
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
  for (const WindowRow& row : WINDOWS) WindowManager::registWindow(row.id, [] { return make<Window>(); });
  for (i32 id = 1; id < 100; ++id) ScreenManager::registScreen<Screen>(id);
  // Noise starts tutorials, whose steps show pictures.
  ResourcePath::initialize(
      Xml::parse("<game><atfPath url='art/'><heroHalfImage url='hero'/><characterHalfImage url='lord'/>"
                 "<tutorialImage url='guide'/></atfPath></game>"));
  // The marks of each menu entry are kept; noise would take minutes to come by all of them.
  for (i32 id = 0; id < GameFuncModelLocator::FIRST_WINDOW; ++id)
    GameFuncModelLocator::instance().conditionOpenList({{id, 1, kJson}});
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
  constexpr int kWarmUp = 100, kSessions = 400;
  std::array<i64, 20> latest{};
  i64 warm = 0;
  int session = 0;
  for (Madman server; server.goesOn(session, kSessions); ++session) {
    server.login();
    // The newcomers among them have longer names and ids, which would look like growth.
    ASSERT_LE(speakers.size(), firstSpeakers.size());
    speakers = std::vector(firstSpeakers);
    // What was said stays for a lord who comes back, sometimes for many sessions: up to a limit, and his own.
    ASSERT_LE(chat.chatList.size(), std::size_t{ChatConsts::MAX_CHATLINE});
    chat.chatList = chat.chatPersonlist = {};
    latest[static_cast<std::size_t>(session) % latest.size()] = heapInUse();
    if (session == kWarmUp) warm = std::ranges::min(latest);
    server.sendFrames();
    server.sendBytesAndHangUp();
    dismissAlerts();
    settle();
  }
  const i64 grown = std::ranges::min(latest) - warm;
  std::cout << session << " sessions, the heap has grown by " << grown << " bytes\n";
  EXPECT_LT(grown, 30'000);
}

// The same with the real screens and windows listening, of which each test has its share.
constexpr int kShares = 6;
struct NoiseAtHome : testing::TestWithParam<int> {};

TEST_P(NoiseAtHome, HarmsNoView) {
  TempFolder home;
  ClientRun client({.headless = true, .width = 1280, .height = 720});
  Clock::useManual();
  const auto shareOf = [](const List<i32>& views) {
    List<i32> share;
    for (auto i = static_cast<std::size_t>(GetParam()); i < views.size(); i += kShares)
      share.push_back(views[i]);
    return share;
  };
  List<i32> windows, screens;
  for (const WindowRow& row : WINDOWS)
    if (ViewClassEntry::has(row.className)) windows.push_back(row.id);
  for (i32 id = ScreenType::GAMEWORLD_SCREEN; id < 100; ++id)
    if (ScreenManager::hasScene(id)) screens.push_back(id);
  auto waitWhile = [](auto isOpening) {
    ASSERT_TRUE(pumpUntil([&] { return Clock::advance(100), frameSignal()(0.1), !isOpening(); }, 60'000))
        << "screen " << ScreenManager::currentScreen() << ", window " << WindowManager::currentWindow();
  };
  auto look = [] {
    QuadPainter painter;
    NetTest::settle();
    Application::stage().drawFrame(painter);
  };
  const std::set<i32> logins{MessageType::GC_ROLE_LIST, MessageType::GC_INITROLE_TEMPLATE,
                             MessageType::GC_ENTER_GAME};
  Madman server(GetParam());
  for (int session = 0; server.goesOn(session, 1); ++session) {
    server.login();
    const i32 home = GetParam() % 3 ? ScreenType::GAMEWORLD_SCREEN : ScreenType::GAMEWORLD_SCREEN_PALACE;
    ScreenManager::setCurrentScreen(home);
    waitWhile([&] { return !ScreenManager::isOpen(home); });
    for (i32 window : shareOf(windows)) {
      WindowManager::setCurrentWindow(window);
      waitWhile([&] { return WindowManager::windowNavigator()->loadingState(); });
      server.sendFrames(logins);
      look();
      dismissAlerts();
    }
    for (i32 screen : shareOf(screens)) {
      ScreenManager::setCurrentScreen(screen);  // a map waits for its cities, which come with the noise
      waitWhile([&] { return ScreenManager::isActiving(screen) && !ScreenManager::isOpen(screen); });
      server.sendFrames(logins);
      look();
      dismissAlerts();
    }
    server.sendFrames();  // with those that lead to other screens
    waitWhile([] { return !ScreenManager::isOpen(ScreenManager::currentScreen()); });
    look();
    server.sendBytesAndHangUp();
    dismissAlerts();
    look();
    EXPECT_EQ(WindowManager::currentWindow(), -1);
  }
  Clock::useSystem();
}
INSTANTIATE_TEST_SUITE_P(Share, NoiseAtHome, testing::Range(0, kShares));

}  // namespace
}  // namespace game
