#include "game/net/message/aim.h"

namespace game {

RECEIVE(AimGCMessage);

}  // namespace game
