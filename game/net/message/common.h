#pragma once
#include "game/constant/consume_type.h"
#include "game/net/message/scene.h"

namespace game {

namespace CommonCGMessage {

REQUEST(CG_PING, i32 clientTimeStamp);
REQUEST(CG_JOIN_BATTLE, i32 battleType, i32 cityId, i32 battleId);
// Buying starts with the question for the price; the view hears GC_CONSUME_COST_OK or _CANCEL + action. What
// the player has agreed to already is confirmed at once.
void CG_REQUEST_CONSUME(const PaidAction& action, const List<i32>& parameters = {});
void CG_CONFIRM_CONSUME(const PaidAction& action, const List<i32>& parameters = {});
REQUEST(CG_POP_MESSAGE);
// 1 official site, 2 forum, 3 real-name certification, 4 customer service
REQUEST(CG_REQUEST_WEBURL, i32 urlType);
REQUEST(CG_ALERT_BOX_CLICK, i32 alertType);
REQUEST(CG_LOCAL_STRVERIFY_RESULT, i8 result);
REQUEST(CG_GET_HELP_INFO, i32 id);
REQUEST(CG_REQUEST_TOKEN);
REQUEST(CG_AD_MESSAGE);
REQUEST(CG_POP_MESSAGE_NEW);
REQUEST(CG_AD_MESSAGE_NEW);

namespace Unchecked {
REQUEST(CG_REQUEST_CONSUME, i32 consumeType, List<i32> consumeParameters);
REQUEST(CG_CONFIRM_CONSUME, i32 consumeType, List<i32> consumeParameters);
}  // namespace Unchecked

}  // namespace CommonCGMessage

namespace CommonGCMessage {

REPLY(GC_SYSTEM_MESSAGE, Markup message, i32 unusedInt, i16 unusedShort, Extra extraInfo);
REPLY(GC_SYSTEM_NOTICE, Markup message, i32 unusedInt, i16 unusedShort, Extra extraInfo);
REPLY(GC_PING, i32 clientTime, i32 serverTime, Extra extraInfo);
REPLY(GC_CONSUME_COST, i32 consumeType, List<i32> consumeParameters, i32 cost, Extra extraInfo);
REPLY(GC_POP_MESSAGE, List<GameNoticeData> notices, i32 isPop, Extra extraInfo);
REPLY(GC_WEBURL_RESPONSE, Text url, Extra extraInfo);
REPLY(GC_ALERT_BOX, i32 alertType, Markup message, Text buttonLabel, Text url, Extra extraInfo);
REPLY(GC_SYS_CONST, List<i32> numbers, List<Text> texts, Extra extraInfo);
REPLY(GC_LOCAL_STRVERIFY, Text url, i32 time, Extra extraInfo);
REPLY(GC_GET_HELP_INFO, i32 id, List<Markup> descs, Extra extraInfo);
REPLY(GC_PLAYER_VERY_INFO, i32 unusedInt1, i32 unusedInt2, i32 unusedInt3, Text unusedText, Extra extraInfo);
REPLY(GC_THIRD_CHARGE_INFO, i32 unusedInt1, i32 unusedInt2, i32 unusedInt3, Text unusedText, Extra extraInfo);
REPLY(GC_REQUEST_TOKEN, Text token, Extra extraInfo);
REPLY(GC_AD_MESSAGE, List<i32> adverts, Extra extraInfo);
REPLY(GC_POP_MESSAGE_NEW, List<GameNoticeData> notices, i32 isPop, Extra extraInfo);
REPLY(GC_AD_MESSAGE_NEW, List<i32> adverts, Extra extraInfo);

}  // namespace CommonGCMessage

namespace ApplicationCMD {
using namespace CommonGCMessage;
// The player's answer to a price, each followed by the number of the paid action.
inline constexpr Action<> GC_CONSUME_COST_OK{"GC_CONSUME_COST_OK"};
inline constexpr Action<> GC_CONSUME_COST_CANCEL{"GC_CONSUME_COST_CANCEL"};
}  // namespace ApplicationCMD
}  // namespace game
