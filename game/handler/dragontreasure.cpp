/*
 * Sets up receiving of the dragon treasure messages without attaching a handler.
 */
#include "game/net/message/dragontreasure.h"

namespace game {

RECEIVE(DragontreasureGCMessage);

}  // namespace game
