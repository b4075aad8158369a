#include "game/net/message/lock.h"

namespace game {

RECEIVE(LockGCMessage);

}  // namespace game
