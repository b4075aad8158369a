#include "game/net/message/granary.h"

namespace game {

RECEIVE(GranaryGCMessage);

}  // namespace game
