#include "game/net/message/guard.h"

namespace game {

RECEIVE(GuardGCMessage);

}  // namespace game
