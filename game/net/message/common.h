#pragma once
#include "game/constant/consume_type.h"
#include "game/net/message/scene.h"

namespace game {

// Pages of the operator.
namespace WebPage {
inline constexpr i32 SITE = 1, FORUM = 2, CERTIFICATION = 3, SERVICE = 4;
}

namespace CommonCGMessage {

REQUEST(508, CG_PING, i32 clientTimeStamp);
REQUEST(515, CG_JOIN_BATTLE, i32 battleType, i32 cityId, i32 battleId);
// Buying starts with the question for the price; the view hears GC_CONSUME_COST_OK or _CANCEL + action. What
// the player has agreed to already is confirmed at once.
void CG_REQUEST_CONSUME(const PaidAction& action, const List<i32>& parameters = {});
void CG_CONFIRM_CONSUME(const PaidAction& action, const List<i32>& parameters = {});
REQUEST(519, CG_POP_MESSAGE);
void CG_REQUEST_WEBURL(i32 urlType);  // WebPage; the answer opens the page in the browser
REQUEST(525, CG_ALERT_BOX_CLICK, i32 alertType);
REQUEST(454, CG_LOCAL_STRVERIFY_RESULT, i8 result);
REQUEST(526, CG_GET_HELP_INFO, i32 id);
REQUEST(530, CG_REQUEST_TOKEN);
REQUEST(533, CG_AD_MESSAGE);
REQUEST(535, CG_POP_MESSAGE_NEW);
REQUEST(537, CG_AD_MESSAGE_NEW);

// What the functions above send.
namespace Unchecked {
REQUEST(521, CG_REQUEST_WEBURL, i32 urlType);
REQUEST(516, CG_REQUEST_CONSUME, i32 consumeType, List<i32> consumeParameters);
REQUEST(517, CG_CONFIRM_CONSUME, i32 consumeType, List<i32> consumeParameters);
}  // namespace Unchecked

}  // namespace CommonCGMessage

namespace CommonGCMessage {

REPLY(502, GC_SYSTEM_MESSAGE, Markup message, i32 unusedInt, i16 unusedShort, Extra extraInfo);
REPLY(509, GC_SYSTEM_NOTICE, Markup message, i32 unusedInt, i16 unusedShort, Extra extraInfo);
REPLY(507, GC_PING, i32 clientTime, i32 serverTime, Extra extraInfo);
REPLY(518, GC_CONSUME_COST, i32 consumeType, List<i32> consumeParameters, i32 cost, Extra extraInfo);
REPLY(520, GC_POP_MESSAGE, List<GameNoticeData> notices, i32 isPop, Extra extraInfo);
REPLY(522, GC_WEBURL_RESPONSE, Text url, Extra extraInfo);
REPLY(523, GC_ALERT_BOX, i32 alertType, Markup message, Text buttonLabel, Text url, Extra extraInfo);
REPLY(524, GC_SYS_CONST, List<i32> numbers, List<Text> texts, Extra extraInfo);
REPLY(453, GC_LOCAL_STRVERIFY, Text url, i32 time, Extra extraInfo);
REPLY(527, GC_GET_HELP_INFO, i32 id, List<Markup> descs, Extra extraInfo);
REPLY(529, GC_PLAYER_VERY_INFO, i32 unusedInt1, i32 unusedInt2, i32 unusedInt3, Text unusedText,
      Extra extraInfo);
REPLY(532, GC_THIRD_CHARGE_INFO, i32 unusedInt1, i32 unusedInt2, i32 unusedInt3, Text unusedText,
      Extra extraInfo);
REPLY(531, GC_REQUEST_TOKEN, Text token, Extra extraInfo);
REPLY(534, GC_AD_MESSAGE, List<i32> adverts, Extra extraInfo);
REPLY(536, GC_POP_MESSAGE_NEW, List<GameNoticeData> notices, i32 isPop, Extra extraInfo);
REPLY(538, GC_AD_MESSAGE_NEW, List<i32> adverts, Extra extraInfo);

}  // namespace CommonGCMessage

namespace ApplicationCMD {
using namespace CommonGCMessage;
// The player's answer to a price, each followed by the number of the paid action.
inline constexpr Action<> GC_CONSUME_COST_OK{"GC_CONSUME_COST_OK"};
inline constexpr Action<> GC_CONSUME_COST_CANCEL{"GC_CONSUME_COST_CANCEL"};
}  // namespace ApplicationCMD
}  // namespace game
