#include "game/net/message/kakao.h"

namespace game {

RECEIVE(KakaoGCMessage);

}  // namespace game
