// Tests single messages. The bytes are written by hand, independent of the client's encoder.
#include <set>

#include "game/net/message/area.h"
#include "game/net/message/character.h"
#include "game/net/message/common.h"
#include "game/net/message/official.h"
#include "game/net/message/player.h"
#include "game/net/message/politics.h"
#include "tests/game/net/game_server.h"

namespace game {
namespace {

using namespace ApplicationCMD;

// Requests need a real line to a server, therefore the fixture with the network.
struct RequestsTest : NetTest {};

// Each row calls a request and gives the bytes expected for it, without the two bytes of the
// sequence number at the end. The size at the front does count them: CG_PING has 2 + 2 + 4 + 2 =
// 10, written 000A. Texts count bytes, not characters: the two characters in CG_CREATE_ROLE take
// six.
TEST_F(RequestsTest, AreWrittenFieldByFieldAndNumbered) {
  using namespace CommonCGMessage;
  using namespace PlayerCGMessage;
  using namespace SceneCGMessage;
  // Static, so that the lambdas can use it without a capture and remain plain function pointers.
  // The -1 shows that negative numbers are written as FFFFFFFF.
  static const List<i32> two{7, -1};
  const std::pair<void (*)(), const char*> cases[] = {
      {[] { CG_PING(300'000); }, "000A 01FC 000493E0"},
      {[] { CG_JOIN_BATTLE(1, 2, 3); }, "0012 0203 00000001 00000002 00000003"},
      {[] { CG_REQUEST_CONSUME(ConsumeType::BLOC_ADD); }, "000C 0204 00000014 0000"},
      {[] { CG_CONFIRM_CONSUME(ConsumeType::MUNIU_ONE_KEY, two); },
       "0014 0205 00000061 0002 00000007 FFFFFFFF"},
      {[] { CG_POP_MESSAGE(); }, "0006 0207"},
      {[] { CG_REQUEST_WEBURL(3); }, "000A 0209 00000003"},
      {[] { CG_ALERT_BOX_CLICK(4); }, "000A 020D 00000004"},
      {[] { CG_LOCAL_STRVERIFY_RESULT(2); }, "0007 01C6 02"},
      {[] { CG_GET_HELP_INFO(164); }, "000A 020E 000000A4"},
      {[] { CG_REQUEST_TOKEN(); }, "0006 0212"},
      {[] { CG_AD_MESSAGE(); }, "0006 0215"},
      {[] { CG_POP_MESSAGE_NEW(); }, "0006 0217"},
      {[] { CG_AD_MESSAGE_NEW(); }, "0006 0219"},

      {[] { CG_LOGIN_GET_NAME(2); }, "0008 04BA 0002"},
      {[] { CG_PLAYER_LOGIN("a", "b", "c", 1, 2, "m", "o", "u", "1.0", "zh_CN"); },
       "0029 04B1 000161 000162 000163 01 00000002 00016D 00016F 000175 0003312E30 "
       "00057A685F434E"},
      {[] { CG_REPORT_DEVICE("a", "m", "o", "u", "v", "l", "t", Long(1, 2)); },
       "0023 04DC 000161 00016D 00016F 000175 000176 00016C 000174 00000001 00000002"},
      {[] { CG_QUICKER_BIND("q", "p", "a", "", 3, "m", "o", "u", "v", "l"); },
       "0024 04D5 000171 000170 000161 0000 00000003 00016D 00016F 000175 000176 00016C"},
      {[] { CG_INITROLE_TEMPLATE(); }, "0006 04BD"},
      {[] { CG_CREATE_ROLE(-2, 3, "曹操"); }, "0011 04B8 FE 0003 0006E69BB9E6938D"},
      {[] { CG_ROLE_ENTER(Long(1, 300)); }, "000E 04B9 00000001 0000012C"},
      {[] { CG_MAINCITY_INFO(Long(0, 300)); }, "000E 04BF 00000000 0000012C"},
      {[] { CG_IOS_PUSH_TOKEN("t"); }, "0009 04D8 000174"},
      {[] { CG_REQUEST_VIP_PRIORITIES(); }, "0006 04DA"},
      {[] { CG_THIRD_PLATFORM_SID_CHECK("s", 7, "u", "x"); }, "0013 04DD 000173 00000007 000175 000178"},
      {[] { CG_PLAYER_LOGIN_V2("a", "b", "c", 1, 2, "m", "o", "u", "1.0", "zh_CN", "{}"); },
       "002D 04DE 000161 000162 000163 01 00000002 00016D 00016F 000175 0003312E30 "
       "00057A685F434E 00027B7D"},
      {[] { CG_LOGIN_BRAND_NEW(); }, "0006 04E0"},
      {[] { CG_USER_INFO("u", "i"); }, "000C 04E1 000175 000169"},
      {[] { CG_CREATE_ROLE_AUTO(); }, "0006 04E3"},
      {[] { CG_PASSPORTID(); }, "0006 04E5"},
      {[] { CG_ID_VERIFICATION("i", "n", "p", "x"); }, "0012 04E7 000169 00016E 000170 000178"},
      {[] { CG_DELETE_USER("i", "tw", "x"); }, "0010 04E9 000169 00027477 000178"},
      {[] { CG_UNDELETE_USER("i", "tw", "x"); }, "0010 04EA 000169 00027477 000178"},

      {[] { CG_REQUEST_RAID_INFO(11); }, "000A 0A31 0000000B"},
      {[] { CG_ENTER_GAME(); }, "0006 04C3"},
      {[] { CG_ENTER_SCENE(); }, "0006 04C2"},
      {[] { CG_CALL_REINFORCE(); }, "0006 0A37"},
      {[] { CG_REQUEST_RAID_CHAPTER_INFO(5, 0); }, "000E 0A33 00000005 00000000"},

      {[] { OfficialCGMessage::CG_AGREE_APPLY(Long(1, 2)); }, "000E 19DC 00000001 00000002"},
      {[] { OfficialCGMessage::CG_RECEIVE_OFFICIAL_TOKEN(12, two); },
       "0014 19E6 0000000C 0002 00000007 FFFFFFFF"},
  };
  GameServer server;
  login(server);
  // A text has two bytes for its length, so 65'535 is the longest. This one has one byte more.
  CG_IOS_PUSH_TOKEN(Text(65'536, 'x'));  // too long: nothing is sent, and the sequence number does not change
  // The first request after the login carries 0. If the rejected one had used a number, the first
  // row would already fail.
  char number = 0;
  for (const auto& [send, frame] : cases) {
    send();
    // The sequence number has two bytes. The high one is fixed at zero here, which is enough for
    // fewer than 256 rows.
    const Text bytes = hex(frame) + '\0' + number++;
    // ASSERT, because the server reads one continuous stream: after a frame of the wrong length
    // each later row would be compared at a wrong place.
    ASSERT_EQ(server.receive(bytes.size()), bytes) << frame;
  }
}

// Checks replies without a network, in both directions. The record's type is taken from the reply
// alone, so that the tests can write it in braces. Each test gets a new fixture, so what is
// collected belongs to one family.
struct RepliesTest : testing::Test {
  // Encodes the message like the server, and decodes it again.
  template <class R>
  void expectBody(const Reply<R>& reply, std::string_view frame, const std::type_identity_t<R>& record) {
    const Text bytes = hex(frame);
    ByteReader header(bytesOf(bytes));
    // The size counts the whole frame with its own two bytes: "0007 04C0 000178" has 2 + 2 + 3 =
    // 7. Unlike requests, replies have no sequence number at the end.
    EXPECT_EQ(header.readU16(), bytes.size()) << frame;
    EXPECT_EQ(header.readI16(), reply.id) << frame;
    // Drops the header, two bytes of size and two of the message number, because encode and decode
    // work on the body only.
    const Text body = bytes.substr(4);
    ByteBuffer written, again;
    // The first comparison checks the encoder against bytes written by hand. The round trip below
    // then checks the decoder: a field that it loses or confuses comes out different when it is
    // encoded again.
    reply.encode(written, record);
    EXPECT_EQ(textOf(written), body) << frame;
    ByteReader reader(bytesOf(body));
    reply.encode(again, reply.decode(reader));
    EXPECT_EQ(textOf(again), body) << frame;
    // A set, so a message may be tested more than once, as GC_ROLE_LIST is.
    seen.insert(reply.id);
  }
  // Compares the tested messages with those registered for the family. It fails in both
  // directions: for a message without an example, and for an example that belongs to another
  // family. It has to come last in a test.
  void expectNoneLeft(std::string_view family) {
    std::set<i32> received;
    Receiver::find(family)->eachMessage([&](i32 id, wire::Fields) { received.insert(id); });
    EXPECT_EQ(seen, received);
  }
  std::set<i32> seen;
};

TEST_F(RepliesTest, OfTheCommonFamily) {
  // Shared by GC_POP_MESSAGE and GC_POP_MESSAGE_NEW, which have the same body. Neighbouring fields
  // have different values, so that two exchanged fields are noticed.
  const GameNoticeData notice{.briefTitle = "b",
                              .title = "t",
                              .startTime = "1",
                              .endTime = "2",
                              .content = "c",
                              .interfaceId = 1,
                              .tag = 2,
                              .orderNum = 3,
                              .extraInfo = "e"};
  // Size 0010 is 16: 4 for the header, 3 for "m", 4 and 2 for the numbers, 3 for "x".
  expectBody(GC_SYSTEM_MESSAGE, "0010 01F6 00016D 00000001 0002 000178",
             {.message = "m", .unusedInt = 1, .unusedShort = 2, .extraInfo = "x"});
  expectBody(GC_SYSTEM_NOTICE, "0010 01FD 00016D 00000001 0002 000178",
             {.message = "m", .unusedInt = 1, .unusedShort = 2, .extraInfo = "x"});
  expectBody(GC_PING, "000F 01FB 00000007 00000009 000178",
             {.clientTime = 7, .serverTime = 9, .extraInfo = "x"});
  // The list has its count 0002 and then four bytes for each number. 20 is written as 14 and 50 as
  // 32, in hex.
  expectBody(GC_CONSUME_COST, "0019 0206 00000014 0002 00000003 00000004 00000032 000178",
             {.consumeType = 20, .consumeParameters = {3, 4}, .cost = 50, .extraInfo = "x"});
  // The notice takes 31 bytes. With header 4, count 2, isPop 4 and "x" 3 that gives 44 - 1 = 43,
  // or 002B, only if its texts and numbers are 18 + 12 = 30; so a changed notice also changes the
  // size here and in GC_POP_MESSAGE_NEW.
  expectBody(GC_POP_MESSAGE,
             "002B 0208 0001 000162 000174 000131 000132 000163 00000001 00000002 00000003 000165 "
             "00000001 000178",
             {.notices = {notice}, .isPop = 1, .extraInfo = "x"});
  expectBody(GC_WEBURL_RESPONSE, "000A 020A 000175 000178", {.url = "u", .extraInfo = "x"});
  expectBody(GC_ALERT_BOX, "0014 020B 00000004 00016D 000162 000175 000178",
             {.alertType = 4, .message = "m", .buttonLabel = "b", .url = "u", .extraInfo = "x"});
  // Two lists in a row: the second count must be found right after the last number of the first
  // list.
  expectBody(GC_SYS_CONST, "0016 020C 0002 00000001 00000002 0001 000161 000178",
             {.numbers = {1, 2}, .texts = {"a"}, .extraInfo = "x"});
  expectBody(GC_LOCAL_STRVERIFY, "000E 01C5 000175 0000003C 000178",
             {.url = "u", .time = 60, .extraInfo = "x"});
  expectBody(GC_GET_HELP_INFO, "0010 020F 000000A4 0001 000161 000178",
             {.id = 164, .descs = {"a"}, .extraInfo = "x"});
  expectBody(GC_PLAYER_VERY_INFO, "0016 0211 00000001 00000002 00000003 000161 000162",
             {.unusedInt1 = 1, .unusedInt2 = 2, .unusedInt3 = 3, .unusedText = "a", .extraInfo = "b"});
  // Same body as GC_PLAYER_VERY_INFO, so the two differ only by the message number.
  expectBody(GC_THIRD_CHARGE_INFO, "0016 0214 00000001 00000002 00000003 000161 000162",
             {.unusedInt1 = 1, .unusedInt2 = 2, .unusedInt3 = 3, .unusedText = "a", .extraInfo = "b"});
  expectBody(GC_REQUEST_TOKEN, "000A 0213 000161 000162", {.token = "a", .extraInfo = "b"});
  expectBody(GC_AD_MESSAGE, "0011 0216 0002 00000001 00000002 000178", {.adverts = {1, 2}, .extraInfo = "x"});
  expectBody(GC_POP_MESSAGE_NEW,
             "002B 0218 0001 000162 000174 000131 000132 000163 00000001 00000002 00000003 000165 "
             "00000001 000178",
             {.notices = {notice}, .isPop = 1, .extraInfo = "x"});
  expectBody(GC_AD_MESSAGE_NEW, "0011 021A 0002 00000001 00000002 000178",
             {.adverts = {1, 2}, .extraInfo = "x"});
  expectNoneLeft("CommonGCMessage");
}

TEST_F(RepliesTest, OfThePlayerFamily) {
  // Shared by the role list and the automatic creation. It takes 40 bytes: three times 8 for time,
  // UUID and name, then 2, 4, 4, 2 and 4. The time 1000 is 3E8 in the low half, and the hairImg of
  // -1 becomes FFFFFFFF.
  const RoleInfoData role{.lastLoginTime = Long(0, 1000),
                          .roleUUID = Long(1, 2),
                          .name = "曹操",
                          .level = 37,
                          .icon = 7,
                          .hairImg = -1,
                          .country = 1,
                          .extraInfo = "{}"};
  expectBody(GC_LOGIN_GET_NAME, "000A 04BB 00016E 000178", {.name = "n", .extraInfo = "x"});
  expectBody(GC_LOGIN_FAILED, "000A 04D6 00016D 000178", {.message = "m", .extraInfo = "x"});
  expectBody(GC_QUICKER_BIND_RESULT, "000B 04D7 01 00016D 000178",
             {.success = 1, .message = "m", .extraInfo = "x"});
  // The id of a template is a single signed byte, so -2 is FE, while hairImg beside it takes four
  // bytes.
  expectBody(GC_INITROLE_TEMPLATE, "001A 04BE 0001 FE 00000005 0002 000165 03 00000004 0006 000178",
             {.templates = {{.id = -2, .hairImg = 5, .sex = 2, .extraInfo = "e"}},
              .unusedByte = 3,
              .unusedInt = 4,
              .unusedShort = 6,
              .extraInfo = "x"});
  // 4 + 2 + 40 + 4 + 3 = 53, or 0035.
  expectBody(GC_ROLE_LIST,
             "0035 04B7 0001 00000000000003E8 0000000100000002 0006E69BB9E6938D 0025 00000007 FFFFFFFF "
             "0001 00027B7D 00000005 000178",
             {.roles = {role}, .unusedInt = 5, .extraInfo = "x"});
  // An empty list is just its count of zero, and the fields after it follow directly.
  expectBody(GC_ROLE_LIST, "000D 04B7 0000 00000005 000178", {.roles = {}, .unusedInt = 5, .extraInfo = "x"});
  expectBody(GC_FAILED_MSG, "000A 04C6 00016D 000178", {.message = "m", .extraInfo = "x"});
  expectBody(GC_MAINCITY_INFO, "0007 04C0 000178", {.extraInfo = "x"});
  expectBody(GC_CREATE_ROLE_RESULT, "0008 04D9 01 000178", {.success = 1, .extraInfo = "x"});
  // The second entry leaves out isOpen and extraInfo, which are still written, as 00 and 0000. The
  // first has no descriptions, so both an empty and a filled inner list occur.
  expectBody(GC_VIP_PRIORITIES, "001F 04DB 0002 00000003 0000 01 000165 00000004 0001 000161 00 0000 000178",
             {.vipInfos = {{.level = 3, .isOpen = 1, .extraInfo = "e"}, {.level = 4, .descriptions = {"a"}}},
              .extraInfo = "x"});
  expectBody(GC_FORBID_CHARGE_CURRENCY_TYPE, "000E 04DF 0001 0003555344 000178",
             {.currencyTypes = {"USD"}, .extraInfo = "x"});
  // The one reply here that ends with the uid instead of extraInfo.
  expectBody(GC_LOGIN_SUCCESS, "0007 04B3 000175", {.uid = "u"});
  // The online time takes eight bytes although 60 would fit into one: the high half is zero, the
  // low half 3C.
  expectBody(GC_USER_INFO, "001A 04E2 000175 00016E 01 02 000162 000000000000003C 000178",
             {.userId = "u",
              .userName = "n",
              .wallowFill = 1,
              .infoFull = 2,
              .birthday = "b",
              .onlineTime = Long(0, 60),
              .extraInfo = "x"});
  expectBody(GC_CREATE_ROLE_AUTO_RESULT,
             "0032 04E4 01 0001 00000000000003E8 0000000100000002 0006E69BB9E6938D 0025 00000007 "
             "FFFFFFFF 0001 00027B7D 000178",
             {.result = 1, .roles = {role}, .extraInfo = "x"});
  expectBody(GC_PASSPORTID, "000A 04E6 000170 000178", {.passportId = "p", .extraInfo = "x"});
  expectBody(GC_ID_VERIFICATION, "000D 04E8 000161 000162 000178",
             {.unusedText1 = "a", .unusedText2 = "b", .extraInfo = "x"});
  expectNoneLeft("PlayerGCMessage");
}

TEST_F(RepliesTest, OfTheCharacterFamily) {
  // One character of the name takes three bytes, therefore the length 0003. Level and country have
  // two bytes, icon and hairImg four.
  expectBody(GC_CHARACTER_DETAIL_INFO,
             "0023 062D 00000000000004D2 0003E69BB9 0005 00000001 00000002 0003 000165 000178",
             {.character = {.roleUUID = Long(0, 1234),
                            .name = "曹",
                            .level = 5,
                            .icon = 1,
                            .hairImg = 2,
                            .country = 3,
                            .extraInfo = "e"},
              .extraInfo = "x"});
  // The key 410 is 19A, and the value -5 is FFFFFFFB, so the sign has to survive the round trip.
  expectBody(GC_PROPERTY_CHANGED_NUMBER,
             "001E 0610 0001 0000000000000009 0001 0000019A FFFFFFFB 000165 000178",
             {.roleType = 1,
              .uuid = Long(0, 9),
              .properties = {{.key = 410, .value = -5, .extraInfo = "e"}},
              .extraInfo = "x"});
  // Built like the message before, but the value of a property is a text: 00016E instead of four
  // bytes.
  expectBody(GC_PROPERTY_CHANGED_STRING, "001D 0611 0001 0000000000000009 0001 000001FB 00016E 000165 000178",
             {.roleType = 1,
              .uuid = Long(0, 9),
              .properties = {{.key = 507, .value = "n", .extraInfo = "e"}},
              .extraInfo = "x"});
  // The ids have two bytes each: 10 is 000A and 1411 is 0583. The two other function lists below
  // share this body and differ by their message number.
  expectBody(GC_OPEN_FUNC_LIST, "000D 0643 0002 000A 0583 000178", {.ids = {10, 1411}, .extraInfo = "x"});
  expectBody(GC_OPEN_NEW_FUNC_LIST, "000D 0644 0002 000A 0583 000178", {.ids = {10, 1411}, .extraInfo = "x"});
  // The type of a bonus has two bytes and its value four, so 200 and 3 become 00C8 and 00000003.
  expectBody(GC_LEVEL_UP, "0019 0645 0025 0001 00C8 00000003 000165 0004 000174 000178",
             {.level = 37,
              .bonus = {{.bonusType = 200, .bonusValue = 3, .extraInfo = "e"}},
              .unusedShort = 4,
              .unusedText = "t",
              .extraInfo = "x"});
  expectBody(GC_CONDITION_CHAR_FUNC_STATES, "0014 0646 0001 00000036 00000001 000165 000178",
             {.states = {{.funcId = 54, .state = 1, .extraInfo = "e"}}, .extraInfo = "x"});
  expectBody(GC_CLOSE_FUNC_LIST, "000D 0647 0002 000A 0583 000178", {.ids = {10, 1411}, .extraInfo = "x"});
  expectBody(GC_FUNC_INTENTION_EXTRA_INFO, "0013 0648 000001FE 00000002 00000003 000178",
             {.funcIndex = 510, .intentionID = 2, .intentionType = 3, .extraInfo = "x"});
  expectBody(
      GC_LOGIN_BUILDINGS_STATES, "0017 064A 0001 00000001 00000002 000174 000165 000178",
      {.buildings = {{.buildingId = 1, .state = 2, .title = "t", .extraInfo = "e"}}, .extraInfo = "x"});
  // Not a message of its own: it is a part of other messages.
  const Text bytes = hex("00016E FFFF 000176 000165");
  // Read directly, because without a message number it cannot go through expectBody. It is not
  // added to the seen messages either, so the count of the family stays right.
  ByteReader reader(bytesOf(bytes));
  AttrDescSpecData special;
  wire::read(reader, special);
  // Joins all four fields into one text: "n", then FFFF read as a signed -1, then "v" and "e".
  EXPECT_EQ(special.name + std::to_string(special.level) + special.value + special.extraInfo, "n-1ve");
  expectNoneLeft("CharacterGCMessage");
}

TEST_F(RepliesTest, OfTheSceneFamily) {
  // The numbers differ in width, and small values repeat only at a distance. The negative position
  // checks a signed field of two bytes: -15 is FFF1.
  const RaidInfoData raid{.raidName = "r",
                          .raidID = 11,
                          .previousRaidID = 12,
                          .finished = 1,
                          .unlocked = 2,
                          .unlockLevel = 20,
                          .raidIcon = 13,
                          .outputIcon = 14,
                          .raidType = 3,
                          .positionX = -15,
                          .positionY = 16,
                          .difficulty = 2,
                          .dropHeroHeadIcon = 17,
                          .percentage = 50,
                          .extraInfo = "e"};
  // Holds the raid in its list. The three levels end with different texts, "e" for the raid, "own"
  // for the chapter and "x" for the message, so a text read at the wrong level is noticed.
  const RaidChapterInfoData chapter{.isBranch = 1,
                                    .previousChapterName = "a",
                                    .previousChapterID = 1,
                                    .previousBackgroundImage = 2,
                                    .nextChapterName = "b",
                                    .nextChapterID = 3,
                                    .nextBackgroundImage = 4,
                                    .chapterID = 5,
                                    .chapterName = "c",
                                    .backgroundImage = 6,
                                    .branchChapterName = "d",
                                    .branchChapterUnlocked = 2,
                                    .branchChapterID = 7,
                                    .branchChapterChallenged = 3,
                                    .branchChapterIcon = 8,
                                    .finished = 4,
                                    .raids = {raid},
                                    .extraInfo = "own"};
  // The connection tests send this message with an empty text to open the game world.
  expectBody(GC_ENTER_GAME, "0007 04C4 000178", {.extraInfo = "x"});
  expectBody(GC_CALL_REINFORCE, "0011 0A36 000161 000162 00000003 000178",
             {.unusedText1 = "a", .unusedText2 = "b", .unusedInt = 3, .extraInfo = "x"});
  // The chapter needs 55 bytes besides its raid of 40. With 4 for the header and 3 for "x" that
  // makes 102, or 0066.
  expectBody(GC_RAID_CHAPTER_INFO,
             "0066 0A34 01 000161 00000001 00000002 000162 00000003 00000004 00000005 000163 00000006 "
             "000164 02 00000007 03 00000008 04 0001 000172 0000000B 0000000C 01 02 0014 0000000D "
             "0000000E 0003 FFF1 0010 0002 00000011 0032 000165 00036F776E 000178",
             {.chapterInfo = chapter, .extraInfo = "x"});
  expectNoneLeft("SceneGCMessage");
}

// One reply each from the politics, official and area messages. These families are not checked for
// completeness, so there is no expectNoneLeft at the end.
TEST_F(RepliesTest, OfTheHomeCity) {
  // The event is filled by position, so its values must stay in the order of the declaration: 9,
  // "b", 3 in two bytes, then 4, 5 and 6 in four bytes each, and "c".
  expectBody(GC_UPDATE_EVENT_INFO,
             "002E 21E8 05 02 00000007 0032 000161 0064 0001 00000009 000162 0003 00000004 00000005 00000006 "
             "000163 000178",
             {.politicsMaxAmount = 5,
              .politicsAmount = 2,
              .backgroundIcon = 7,
              .loyalty = 50,
              .name = "a",
              .maxLoyalty = 100,
              .events = {{9, "b", 3, 4, 5, 6, "c"}},
              .extraInfo = "x"});
  // Lists inside lists. The three zeros at the end are three empty texts, one for each level from
  // the innermost entry to the message itself.
  expectBody(GC_SHOW_PALACE,
             "0026 19D6 00000001 01 02 000161 0001 03 000162 000163 0001 00000004 00000005 0000 0000 0000",
             {.palaceId = 1,
              .attack = 1,
              .apply = 2,
              .palaceName = "a",
              .palaces = {{3, "b", "c", {{4, 5, ""}}, ""}}});
  // The mode has its own list of numbers, 5 and 6, and then an empty text. The message's extraInfo
  // is left out of the record and still written as 0000.
  expectBody(GC_INCOME_MODE_LIST,
             "0022 15C6 0001 0002 0078 0002 00000005 00000006 0000 0014 0002 0003 0000003C 0000",
             {.modes = {{2, 120, {5, 6}, ""}},
              .areaType = 20,
              .incomeMode = 2,
              .timeMode = 3,
              .incomeModeLeftTime = 60});
}

}  // namespace
}  // namespace game
