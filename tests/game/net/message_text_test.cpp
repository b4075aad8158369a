/*
 * Encodes messages through their declarations and checks the readable text made from the bytes.
 * The said helpers fill a buffer and hand it to messageText with the message's number, so a test
 * compares the values that went in with the text that comes out. The later tests turn to bodies
 * that may not match their declaration: random frames are judged against a plain read of the same
 * fields, and two damaged replies go straight to the observers collected by the receiver.
 */
#include "game/net/message_text.h"

#include <gmock/gmock.h>

#include "framework/logger/log.h"
#include "game/net/message/charge.h"
#include "game/net/message/common.h"
#include "game/net/message/item.h"
#include "game/net/message/kakao.h"
#include "game/net/message/lock.h"
#include "game/net/message/player.h"
#include "tests/support/noise.h"

namespace game {
namespace {

using testing::AllOf;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::Not;

// type_identity_t keeps the values out of template deduction, so the field types come from the
// request alone and {3, -1} can convert to the declared list.
template <class... Fields>
Text said(const Request<void(Fields...)>& request, const std::type_identity_t<Fields>&... values) {
  ByteBuffer body;
  request.encode(body, values...);
  return messageText(request.id, body);
}
template <class R>
Text said(const Reply<R>& reply, const std::type_identity_t<R>& record) {
  ByteBuffer body;
  reply.encode(body, record);
  return messageText(reply.id, body);
}

TEST(MessageText, NamesEachFieldWithItsValue) {
  using namespace CommonGCMessage;
  EXPECT_EQ(said(CommonCGMessage::Unchecked::CG_REQUEST_CONSUME, 22, {3, -1}),
            "CG_REQUEST_CONSUME {consumeType: 22, consumeParameters: [3, -1]}");
  EXPECT_EQ(said(GC_GET_HELP_INFO, {.id = 1, .descs = {"<b>a</b> \"b\""}, .extraInfo = R"({"page":1})"}),
            R"(GC_GET_HELP_INFO {id: 1, descs: ["<b>a</b> \"b\""], extraInfo: {"page":1}})");
  // Of the 60 items 50 are written out and the rest are counted, hence "and 10 more".
  const Text bag = said(ItemGCMessage::GC_BAG_UPDATE, {.items = Items(60, make<CommonItem>())});
  EXPECT_THAT(
      bag, AllOf(HasSubstr("items: [{bagId: 0, index: 0,"), HasSubstr("}, and 10 more], extraInfo: \"\"}")));
  EXPECT_EQ(messageText(-7, Bytes(3)), "-7 of 3 bytes");
}

TEST(MessageText, ShowsNoSecret) {
  using namespace PlayerCGMessage;
  // The JSON carries the word in a nested field and in the query of a URL. The phone is a number
  // without quotes, so the loop looks for its first digits, 138001, separately.
  const Text x = "hidden",
             json =
                 R"({"a":{"sessionID":"hidden","phone":13800138000},"tokens":3,"page":"http://a/?t=hidden"})";
  for (const Text& text : {
           said(CG_PLAYER_LOGIN, x, x, x, 1, 2, x, x, x, x, x),
           said(CG_PLAYER_LOGIN_V2, x, x, x, 1, 2, x, x, x, x, x, json),
           said(CG_QUICKER_BIND, x, x, x, x, 2, x, x, x, x, x),
           said(CG_REPORT_DEVICE, x, x, x, x, x, x, x, Long()),
           said(CG_ID_VERIFICATION, x, x, x, x),
           said(CG_THIRD_PLATFORM_SID_CHECK, x, 1, x, x),
           said(LockCGMessage::CG_LOCK_UPDATE_PASSOWRD, x, x),
           said(KakaoCGMessage::CG_KAKAO_LOGIN, x, x, x, x),
           said(ChargeCGMessage::CG_REQUEST_ORDER_ID, 1, x, x, x, 1),
           said(ChargeCGMessage::CG_HUAWEI_VERIFY_CHECK, x, x),
           said(ChargeGCMessage::GC_ORDER_ID, {.token = x, .extraInfo = x}),
           said(ChargeGCMessage::GC_TAKE_URL_RESPONSE, {.url = x, .extraInfo = json}),
           said(PlayerGCMessage::GC_USER_INFO, {.userId = x, .userName = x, .birthday = x}),
           said(CommonGCMessage::GC_REQUEST_TOKEN, {.token = x}),
           said(CommonGCMessage::GC_WEBURL_RESPONSE, {.url = "https://a/b?sid=hidden", .extraInfo = json}),
       })
    EXPECT_THAT(text, AllOf(HasSubstr("***"), Not(HasSubstr(x)), Not(HasSubstr("138001")))) << text;
  // Masking must not go too far: the number under "tokens" stays, and the URL loses just what
  // follows its question mark.
  EXPECT_THAT(said(CommonGCMessage::GC_PING, {.extraInfo = json}),
              HasSubstr(R"("tokens":3,"page":"http://a/?***")"));
  EXPECT_THAT(said(PlayerGCMessage::GC_LOGIN_FAILED, {.message = "The server is full."}), HasSubstr("full"));
}

// The fields are gathered from the text of the declarations: that they mean the same is shown by all replies.
TEST(MessageText, FitsWhatTheClientReads) {
  std::map<i32, wire::Fields> replies;
  for (Receiver* receiver : Receiver::all())
    receiver->eachMessage([&](i32 id, wire::Fields fields) { replies[id] = fields; });
  // With an empty map the loop would skip the frames and pass without comparing anything.
  ASSERT_GT(replies.size(), 1000u);
  for (const Text& frame : Noise(3).frames()) {
    if (!replies.contains(idOf(frame))) continue;
    // A frame starts with two bytes of length and two of number, which are not part of the body.
    const ByteView body = bytesOf(frame).subspan(4);
    ByteReader reader(body);
    wire::Values values(replies[idOf(frame)], reader);
    EXPECT_EQ(messageMisfit(idOf(frame), body).empty(), !reader.failed() && reader.bytesAvailable() == 0)
        << messageText(idOf(frame), body);
  }
}

TEST(MessageText, AReplyThatIsNotAsDeclaredIsReportedOnce) {
  const Ref<Stage> stage = make<Stage>();
  Log::initialize(stage);
  Owner listener;
  int raised = 0;
  NResponder::add(CommonGCMessage::GC_SYS_CONST, &listener, [&] { ++raised; });
  ByteBuffer whole;
  // The numbers take 2 + 4 bytes, the count of texts 2 and "a" 2 + 1, which makes 11. Cut at 12
  // bytes, the body ends inside the length of "b", which is texts[1].
  CommonGCMessage::GC_SYS_CONST.encode(whole, {.numbers = {7}, .texts = {"a", "b"}});
  ByteBuffer longer;
  CommonGCMessage::GC_PLAYER_VERY_INFO.encode(longer, {});
  longer.writeI32(5);
  const std::size_t before = Log::getAllLogs().size();
  const auto receive = [](i32 id, ByteView body) {
    ByteReader reader(body);
    Receiver::find("CommonGCMessage")->collectObservers().at(id)(reader);
  };
  // The second round repeats both faults, yet the log may gain just one line for each message.
  for (int i = 0; i < 2; ++i) {
    receive(CommonGCMessage::GC_SYS_CONST.id, whole.view().first(12));
    receive(CommonGCMessage::GC_PLAYER_VERY_INFO.id, longer);
  }
  const auto& lines = Log::getAllLogs();
  EXPECT_THAT(std::vector(lines.begin() + static_cast<std::ptrdiff_t>(before), lines.end()),
              ElementsAre(HasSubstr("GC_SYS_CONST (524) is not as declared: 12 bytes, ends at texts[1]"),
                          HasSubstr("GC_PLAYER_VERY_INFO (529) is not as declared: 20 bytes, 4 left over")));
  EXPECT_EQ(raised, 0);
  receive(CommonGCMessage::GC_SYS_CONST.id, whole);
  EXPECT_EQ(raised, 1) << "one that is whole still arrives";
}

}  // namespace
}  // namespace game
