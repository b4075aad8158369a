#include "game/net/message/cocos.h"

namespace game {

RECEIVE(CocosGCMessage);

}  // namespace game
