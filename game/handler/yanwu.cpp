#include "game/net/message/yanwu.h"

namespace game {

RECEIVE(YanwuGCMessage);

}  // namespace game
