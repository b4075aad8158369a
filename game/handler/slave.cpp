#include "game/net/message/slave.h"

namespace game {

RECEIVE(SlaveGCMessage);

}  // namespace game
