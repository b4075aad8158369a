#pragma once
#include "game/net/message/official.h"

namespace game {

using PersonalTokenData = OfficialTokenData;

namespace PersonaltokenCGMessage {
// Provisional: widths as in the answer to an official's token, and the flag as the server writes it.
REQUEST(11118, CG_RECEIVE_PERSONAL_TOKEN, i32 tokenID, List<i32> heroIDs, i8 isCross);
}  // namespace PersonaltokenCGMessage

namespace PersonaltokenGCMessage {
// Provisional: 1 stands for the cross-server maps, as in the request.
REPLY(11121, GC_PERSONAL_TOKEN_LIST, List<PersonalTokenData> tokens, i8 isCross, Extra extraInfo);
REPLY(11119, GC_NEW_PERSONAL_TOKEN, PersonalTokenData token, i8 isCross, Extra extraInfo);
REPLY(11120, GC_PERSONAL_TOKEN_EXPIRED, i32 tokenID, i8 isCross, Extra extraInfo);
}  // namespace PersonaltokenGCMessage

namespace ApplicationCMD {
using namespace PersonaltokenGCMessage;
}  // namespace ApplicationCMD
}  // namespace game
