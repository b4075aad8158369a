#include "game/net/message/zhulu.h"

namespace game {

RECEIVE(ZhuluGCMessage);

}  // namespace game
