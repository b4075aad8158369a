#include "game/net/message/cimelia.h"

namespace game {

RECEIVE(CimeliaGCMessage);

}  // namespace game
