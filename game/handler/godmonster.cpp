#include "game/net/message/godmonster.h"

namespace game {

RECEIVE(GodmonsterGCMessage);

}  // namespace game
