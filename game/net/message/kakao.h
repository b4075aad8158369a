#pragma once
#include "game/net/family.h"

namespace game {

namespace KakaoCGMessage {
REQUEST(CG_TUO_TUI);  // withdraws the account
REQUEST(CG_GET_KAKAO_PRIZE);
REQUEST(CG_KAKAO_LOGIN, Text kakaoId, Text uid, Text timeStamp, Text sign);
REQUEST(CG_GET_KAKAO_TUOTUI_TIMES);
}  // namespace KakaoCGMessage

namespace KakaoGCMessage {
REPLY(GC_GET_TUO_TUI, Extra extraInfo);
REPLY(GC_KAKAO_TUOTUI_TIMES, i32 times, Extra extraInfo);
}  // namespace KakaoGCMessage

namespace ApplicationCMD {
using namespace KakaoGCMessage;
}
}  // namespace game
