#include <malloc.h>

#include <chrono>

#include "engine/core/random.h"
#include "game/common/controller/window_table.h"
#include "game/common/managers/window_manager.h"
#include "game/constant/window_type.h"
#include "game/net/message/character.h"
#include "game/net/message/common.h"
#include "game/net/message/player.h"
#include "tests/game/net/game_server.h"

namespace game {
namespace {

struct NoiseTest : NetTest {
  GameServer server;
  Owner view;
  i32 lastPing = 0;
  int handled = 0;
  std::vector<Text> errors;

  void SetUp() override {
    NetTest::SetUp();
    seedRandom(7);
    for (const WindowRow& row : WINDOWS)
      WindowManager::registWindow(row.id, [] { return make<Window>(); });
    NResponder::add(ApplicationCMD::PING, &view, [this](i32 client) { lastPing = client; });
    uncaughtError().add(&view, [this](const UncaughtError& error) { errors.push_back(error.message); });
  }
  // Whether a handler gets to see it.
  static bool isWhole(i32 id, const Text& body) {
    bool isWhole = false;
    for (Receiver* receiver : Receiver::all())
      receiver->eachMessage([&](i32 its, wire::Fields fields) {
        if (its != id) return;
        ByteReader reader(bytesOf(body));
        wire::Values values(fields, reader);
        isWhole = !reader.failed();
      });
    return isWhole;
  }
  static void closeAlerts() {
    while (alert()) {
      TipManager::onStageModalTouch();
      Clock::advance(1000);
    }
    WindowManager::hideAllWindow();
    for (int frame = 0; frame < 60; ++frame) frameSignal()(0.1);  // bubbles rise and vanish
  }
  // Mostly small numbers, so that texts and lists often fit and the decoders get far.
  static Text noise(int length) {
    Text bytes(static_cast<std::size_t>(length), 0);
    for (char& byte : bytes)
      if (int kind = randomBelow(8); kind < 3) byte = static_cast<char>(randomBelow(kind == 0 ? 256 : 8));
    return bytes;
  }
  static Text number(int value) { return {static_cast<char>(value >> 8), static_cast<char>(value)}; }
  void expectPing() {
    static i32 next = 0;
    ByteBuffer body;
    CommonGCMessage::GC_PING.encode(body, ++next, 0, "");
    server.send(hex("000E 01FB") + Text(textOf(body)));
    ASSERT_TRUE(pumpUntil([&] { return lastPing == next; }));
  }
};

TEST_F(NoiseTest, RandomMessagesAndBytesDoNoHarm) {
  std::vector<i32> ids;
  for (Receiver* receiver : Receiver::all())
    for (const auto& [id, decode] : receiver->collectObservers()) ids.push_back(id);
  std::size_t before = 0;
  using Steady = std::chrono::steady_clock;
  const char* wanted = std::getenv("NOISE_SECONDS");  // a minute and more when asked to
  const auto end = Steady::now() + std::chrono::seconds(wanted ? std::atoi(wanted) : 1);
  for (int round = 0; round < 12 || Steady::now() < end; ++round) {
    login(server);
    for (int burst = 0; burst < 5; ++burst) {
      Text frames;
      for (int i = 0; i < 100; ++i) {
        Text body = noise(randomBelow(120));
        int id = randomBelow(10) == 0
                     ? randomBelow(21100)
                     : ids[static_cast<std::size_t>(randomBelow(static_cast<int>(ids.size())))];
        frames += number(static_cast<int>(body.size()) + 4) + number(id) + body;
        handled += isWhole(id, body);
      }
      server.send(frames);
      expectPing();
    }
    server.send(noise(2000));
    idle();
    server.hangUp();
    ASSERT_TRUE(pumpUntil([&] { return !manager.handshakeSuccess(); }));
    closeAlerts();
    calls.clear();
    if (round == 8) before = mallinfo2().uordblks;
  }
  login(server);
  expectPing();
  EXPECT_GT(handled, 100) << "the noise reaches the handlers";
  EXPECT_TRUE(errors.empty()) << errors.front();
  EXPECT_LT(mallinfo2().uordblks, before + 200'000) << "after " << handled;
}

}  // namespace
}  // namespace game
