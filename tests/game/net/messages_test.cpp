#include <gmock/gmock.h>

#include "game/common/model/game_func_model_locator.h"
#include "game/common/model/login_model_locator.h"
#include "game/common/model/player_model_locator.h"
#include "game/constant/role_properties.h"
#include "game/net/message/area.h"
#include "game/net/message/character.h"
#include "game/net/message/common.h"
#include "game/net/message/official.h"
#include "game/net/message/player.h"
#include "game/net/message/politics.h"
#include "tests/game/net/game_server.h"

namespace game {
namespace {

// The bytes stand here as a server writes and reads them; nothing of the client's own code made them.
struct MessagesTest : NetTest {
  GameServer server;
  PlayerModelLocator& player = PlayerModelLocator::instance();
  std::map<Text, Value::ListItems> told;  // what the handlers hand to the shell and the models

  void SetUp() override {
    NetTest::SetUp();
    login(server);
  }
  Value answer(std::string_view call, const Value::ListItems& arguments) override {
    told[Text(call)] = arguments;
    return NetTest::answer(call, arguments);
  }
  template <class Done>
  void serve(std::string_view frame, Done done) {
    server.send(hex(frame));
    EXPECT_TRUE(pumpUntil(done, 2000)) << frame;
  }
  void serve(std::string_view frame, const char* call) {
    serve(frame, [&] { return told.contains(call); });
  }
};

TEST_F(MessagesTest, RequestsAreWrittenFieldByField) {
  using namespace CommonCGMessage;
  using namespace PlayerCGMessage;
  using namespace SceneCGMessage;
  const std::pair<std::function<void()>, const char*> cases[] = {
      {[] { CG_PING(300'000); }, "000A 01FC 000493E0 0000"},
      {[] { CG_PLAYER_LOGIN("a", "b", "", 0, 2, "m", "o", "u", "1.0", "zh_CN"); },
       "0028 04B1 000161 000162 0000 00 00000002 00016D 00016F 000175 0003312E30 00057A685F434E 0001"},
      {[] { CG_CREATE_ROLE(-2, 3, "曹操"); }, "0011 04B8 FE 0003 0006E69BB9E6938D 0002"},
      {[] { CG_ROLE_ENTER(Long(1, 300)); }, "000E 04B9 00000001 0000012C 0003"},
      {[] { CG_REQUEST_VIP_PRIORITIES(); }, "0006 04DA 0004"},
      {[] { CG_REQUEST_CONSUME(ConsumeType::BLOC_ADD); }, "000C 0204 00000014 0000 0005"},
      {[] {
         CG_CONFIRM_CONSUME(ConsumeType::MUNIU_ONE_KEY, {7, -1});
       },
       "0014 0205 00000061 0002 00000007 FFFFFFFF 0006"},
      {[] { CG_LOCAL_STRVERIFY_RESULT(2); }, "0007 01C6 02 0007"},
      {[] { CG_REQUEST_RAID_CHAPTER_INFO(0, 0); }, "000E 0A33 00000000 00000000 0008"},
      {[] { OfficialCGMessage::CG_AGREE_APPLY(Long(1, 2)); }, "000E 19DC 00000001 00000002 0009"},
      {[] {
         OfficialCGMessage::CG_RECEIVE_OFFICIAL_TOKEN(12, {7, 9});
       },
       "0014 19E6 0000000C 0002 00000007 00000009 000A"},
  };
  for (const auto& [send, frame] : cases) {
    send();
    EXPECT_EQ(server.receive(hex(frame).size()), hex(frame)) << frame;
  }
}

// Writes the message as the server would, and reads what the server wrote.
template <class... Fields>
void expectBody(const Reply<void(Fields...)>& reply, std::string_view frame,
                const std::type_identity_t<Fields>&... values) {
  const Text bytes = hex(frame);
  ByteReader header(bytesOf(bytes));
  EXPECT_EQ(header.readU16(), bytes.size()) << frame;
  EXPECT_EQ(header.readI16(), reply.id) << frame;
  const Text body = bytes.substr(4);
  ByteBuffer written, again;
  reply.encode(written, values...);
  EXPECT_EQ(textOf(written), body) << frame;
  ByteReader reader(bytesOf(body));
  reply.decode(reader, [&](const Fields&... read) { reply.encode(again, read...); });
  EXPECT_EQ(textOf(again), body) << frame;
}

TEST(Messages, RecordsTravelFieldByField) {
  using namespace ApplicationCMD;
  expectBody(GC_ROLE_LIST,
             "0035 04B7 0001 00000000000003E8 0000000100000002 0006E69BB9E6938D 0025 00000007 FFFFFFFF 0001 "
             "00027B7D 00000005 000178",
             {{Long(0, 1000), Long(1, 2), "曹操", 37, 7, -1, 1, "{}"}}, 5, "x");
  expectBody(GC_VIP_PRIORITIES, "001D 04DB 0002 00000003 0000 01 0000 00000004 0001000161 00 0000 0000",
             {{3, {}, 1, ""}, {4, {"a"}, 0, ""}}, "");
  expectBody(GC_PROPERTY_CHANGED_NUMBER,
             "0026 0610 0001 0000000000000009 0002 0000019A FFFFFFFB 0000 00000194 00000025 0000 0000", 1,
             Long(0, 9),
             {{RoleProperties::ROLEBASE_SILVER, -5, ""}, {RoleProperties::ROLEBASE_LEVEL, 37, ""}}, "");
  expectBody(
      GC_RAID_CHAPTER_INFO,
      "0072 0A34 01 000161 00000001 00000002 000162 00000003 00000004 00000005 000163 00000006 000164 01 "
      "00000007 00 00000008 01 0001 000172 0000000B 0000000C 01 00 0014 0000000D 0000000E 0003 FFF1 0010 "
      "0002 "
      "00000011 0032 00077B2278223A317D 00036F776E 00076D657373616765",
      {1,
       "a",
       1,
       2,
       "b",
       3,
       4,
       5,
       "c",
       6,
       "d",
       1,
       7,
       0,
       8,
       1,
       {{"r", 11, 12, 1, 0, 20, 13, 14, 3, -15, 16, 2, 17, 50, "{\"x\":1}"}},
       "own"},
      "message");
  expectBody(
      GC_POP_MESSAGE_NEW,
      "0029 0218 0001 000162 000174 000131 000132 000163 00000001 00000002 00000003 0000 00000001 0000",
      {{"b", "t", "1", "2", "c", 1, 2, 3, ""}}, 1, "");
}

TEST(Messages, TheHomeCityIsReadFieldByField) {
  using namespace ApplicationCMD;
  expectBody(GC_UPDATE_EVENT_INFO,
             "002E 21E8 05 02 00000007 0032 000161 0064 0001 00000009 000162 0003 00000004 00000005 00000006 "
             "000163 000178",
             5, 2, 7, 50, "a", 100, {{9, "b", 3, 4, 5, 6, "c"}}, "x");
  expectBody(GC_SHOW_PALACE,
             "0026 19D6 00000001 01 02 000161 0001 03 000162 000163 0001 00000004 00000005 0000 0000 0000", 1,
             1, 2, "a", {{3, "b", "c", {{4, 5, ""}}, ""}}, "");
  expectBody(GC_INCOME_MODE_LIST,
             "0022 15C6 0001 0002 0078 0002 00000005 00000006 0000 0014 0002 0003 0000003C 0000",
             {{2, 120, {5, 6}, ""}}, 20, 2, 3, 60, "");
}

TEST_F(MessagesTest, EnteringTheGameHappensOnceASession) {
  Owner view;
  Text seen;
  NResponder::add(ApplicationCMD::ON_GAME_ENTER, &view, [&] { seen += "enter "; });
  NResponder::add(ApplicationCMD::PING_START, &view, [&] { seen += "ping "; });
  NResponder::add(ApplicationCMD::GC_ENTER_GAME, &view, [&] { seen += "answer "; });
  const char* character = "0021 062D 00000000000004D2 0003E69BB9 0005 00000001 00000002 0003 0000 0000";
  for (Text before : {"", "enter ping answer answer answer "}) {
    if (!before.empty()) {
      server.hangUp();
      ASSERT_TRUE(pumpUntil([&] { return !manager.handshakeSuccess(); }));
      login(server);
    }
    enter(ScreenType::CREATE_ROLE_SCREEN);
    player.roleUUIDStr = "";
    server.send(hex(character) + hex(character));
    EXPECT_TRUE(pumpUntil([&] { return player.roleUUIDStr == "1234"; }));
    EXPECT_EQ(server.receive(6), hex("0006 04C3 0000")) << "asked for";
    EXPECT_EQ(seen, before);
    serve("0006 04C4 0000", [&] { return seen == before + "enter ping answer "; });
    EXPECT_EQ(ScreenManager::currentScreen(), ScreenType::GAMEWORLD_SCREEN);
    server.send(hex("0006 04C4 0000") + hex(character) + hex("0006 04C4 0000"));
    EXPECT_TRUE(pumpUntil([&] { return seen == before + "enter ping answer answer answer "; }));
    CommonCGMessage::CG_PING(1);
    EXPECT_EQ(server.receive(10), hex("000A 01FC 00000001 0001")) << "and nothing before it";
  }
}

TEST_F(MessagesTest, APaidActionIsConfirmedByThePlayerOrRefusedWithoutANumber) {
  Owner view;
  Text seen;
  auto listen = [&](const PaidAction& action) {
    NResponder::add(ApplicationCMD::GC_CONSUME_COST_OK + action, &view, [&] { seen += "ok "; });
    NResponder::add(ApplicationCMD::GC_CONSUME_COST_CANCEL + action, &view, [&] { seen += "cancel "; });
  };
  listen(ConsumeType::BLOC_ADD);
  listen(ConsumeType::GOLD_HAMMER);
  const char* cost = "0014 0206 00000014 0001 00000003 00000032 0000";
  serve(cost, [&] { return alert() != nullptr; });
  EXPECT_EQ(alertText(), "Reinforce for 50?");
  press(1);
  EXPECT_EQ(seen, "cancel ");
  serve(cost, [&] { return alert() != nullptr; });
  press(0);
  EXPECT_EQ(seen, "cancel ok ");
  EXPECT_EQ(server.receive(16), hex("0010 0205 00000014 0001 00000003 0000"));

  CommonCGMessage::CG_REQUEST_CONSUME(ConsumeType::GOLD_HAMMER);
  EXPECT_EQ(seen, "cancel ok cancel ");
  PaidAction::learn("GOLD_HAMMER", 10);
  CommonCGMessage::CG_REQUEST_CONSUME(ConsumeType::GOLD_HAMMER);
  EXPECT_EQ(server.receive(12), hex("000C 0204 0000000A 0000 0001")) << "the refused one never left";
}

TEST_F(MessagesTest, HandlersReachTheModelsAndTheShell) {
  serve("000C 0643 0002 0583 FFFF 0000", [] { return GameFuncModelLocator::instance().adorn_open; });
  auto& login = LoginModelLocator::instance();
  login.userID = "u";
  serve("0019 04E2 000175 00016E 01 01 000162 000000000000003C 0000",
        [&] { return login.certUserId == "u"; });
  Owner view;
  int updates = 0;
  NResponder::add(ApplicationCMD::GC_PROPERTY_CHANGED_NUMBER_ROLE_TYPE_1, &view, [&] { ++updates; });
  serve("001C 0610 0001 0000000000000009 0001 00000194 00000025 0000 0000", [&] { return updates == 1; });
  EXPECT_EQ(player.level, 37);
}

TEST(Messages, EachIsReceivedByOneFamilyOfTheRegistry) {
  std::map<i32, std::string_view> owners;
  for (Receiver* receiver : Receiver::all()) {
    EXPECT_EQ(std::ranges::count(MessageController::families(), receiver->family()), 1) << receiver->family();
    for (const auto& [id, decode] : receiver->collectObservers())
      EXPECT_TRUE(owners.emplace(id, receiver->family()).second) << id << " in " << receiver->family();
  }
}

TEST(ExtraInfo, IsJsonOrAbsent) {
  EXPECT_EQ(Extra("{\"totalCharge\":500}")["totalCharge"].toInt(), 500);
  for (const char* text : {"", "ok", "{a:1}", "null", "[1,", "12"})
    EXPECT_TRUE(Extra(text)["a"].isNone()) << text;
}

}  // namespace
}  // namespace game
