#include "game/net/message/baojian.h"

namespace game {

RECEIVE(BaojianGCMessage);

}  // namespace game
