/*
 * Sets up receiving of the plunder grain messages, with no handlers attached.
 */
#include "game/net/message/plundergrain.h"

namespace game {

RECEIVE(PlundergrainGCMessage);

}  // namespace game
