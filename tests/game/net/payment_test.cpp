/*
 * Pays over a real connection to a game server and checks which message, if any, goes out for a
 * channel, a canBuy value and a product description. sentFor makes one payment and returns the
 * last message before a marker request; the test compares its id and body with a table, then
 * repeats this with a device store in place. Channel and store are global, so the fixture puts
 * them back afterwards.
 */
#include "game/component/g_button.h"
#include "game/model/service_model_locator.h"
#include "game/service/manager_very.h"
#include "tests/game/net/game_server.h"

namespace game {
namespace {

struct PaymentTest : NetTest {
  const Text channel = GameConfig::loginSdk;
  GameServer server;

  void TearDown() override {
    GameConfig::loginSdk = channel;
    // The store's callback refers to a local variable of the test body, so it must not outlive the
    // test.
    ManagerVery::getInstance().deviceStore.reset();
    NetTest::TearDown();
  }
  // Returns the id and the body of the message that the payment sends. The test sends another request
  // afterwards to detect the end.
  std::pair<i32, Text> sentFor(i8 canBuy, const Text& description) {
    auto button = make<GButton>();
    ManagerVery::lockWhilePaying(button);
    ManagerVery::getInstance().pay(canBuy, {7, 0, 30, 300, description});
    ChargeCGMessage::CG_TENCENT_CHARGED_LIST();
    // Stays at id 0 with an empty body when the marker is the first message to arrive, which is
    // what the cases with id 0 expect.
    std::pair<i32, Text> sent;
    for (;;) {
      const Text header = server.receive(4);
      ByteReader reader(bytesOf(header));
      const std::size_t length = reader.readU16();
      const i32 id = reader.readI16();
      if (reader.failed()) return {-1, {}};
      // The length includes the 4 bytes of the header: a length of 10 leaves a body of 6.
      const Text body = server.receive(length - 4);
      if (id == ChargeCGMessage::CG_TENCENT_CHARGED_LIST.id) return sent;
      sent = {id, body};
    }
  }
};

TEST_F(PaymentTest, TakesTheWayOfItsChannel) {
  login(server);
  const Text product = R"({"productid":"p","title":"a|b","itemId":"g"})";
  const struct {
    const char* channel = nullptr;
    i8 canBuy;
    Text description;
    i32 id;
    const char* holds = nullptr;
  } cases[] = {
      {"public", 1, "", 7632, ""},
      {"tencentky", 1, "", 7649, ""},
      {"googleTw", 1, product, 7639, R"({"productId":"g"})"},
      {"googleTw", 1, product, 7639, "30|300|g"},
      {"wq", 1, product, 7639, R"(30|300|300|{"productid":"p","title":"a\u007cb","itemId":"g"})"},
      {"wq", 0, product, 0, ""},
      {"wq", 1, "", 0, ""},
      {"googleTw", 1, "{broken", 0, ""},
  };
  for (const auto& each : cases) {
    GameConfig::loginSdk = each.channel;
    const auto [id, body] = sentFor(each.canBuy, each.description);
    EXPECT_EQ(id, each.id) << each.channel << each.description;
    EXPECT_NE(body.find(each.holds), Text::npos) << body;
  }

  Text bought;
  ManagerVery::getInstance().deviceStore = {.pay = [&](const Text& productId) { bought += productId; }};
  GameConfig::loginSdk = "public";
  EXPECT_EQ(sentFor(1, "[]").first, 0);
  EXPECT_EQ(sentFor(1, product).first, 7660);
  EXPECT_EQ(bought, "p");
}

}  // namespace
}  // namespace game
