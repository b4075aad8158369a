#include "game/net/message/ordnance.h"

namespace game {

RECEIVE(OrdnanceGCMessage);

}  // namespace game
