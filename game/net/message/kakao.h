/*
 * Declares the messages for Kakao login, its prize and account withdrawal; of the requests only
 * the login carries fields, all four as text, and ApplicationCMD exposes the replies.
 */
#pragma once
#include "game/net/family.h"

namespace game {

namespace KakaoCGMessage {
REQUEST(11912, CG_TUO_TUI);  // withdraws the account
REQUEST(11913, CG_GET_KAKAO_PRIZE);
REQUEST(11914, CG_KAKAO_LOGIN, Text kakaoId, Text uid, Text timeStamp, Text sign);
REQUEST(11915, CG_GET_KAKAO_TUOTUI_TIMES);
}  // namespace KakaoCGMessage

namespace KakaoGCMessage {
REPLY(11917, GC_GET_TUO_TUI, Extra extraInfo);
REPLY(11916, GC_KAKAO_TUOTUI_TIMES, i32 times, Extra extraInfo);
}  // namespace KakaoGCMessage

namespace ApplicationCMD {
using namespace KakaoGCMessage;
}
}  // namespace game
