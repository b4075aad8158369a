#include "game/net/message/wagon.h"

namespace game {

RECEIVE(WagonGCMessage);

}  // namespace game
