/*
 * Sets up the receiver for BattlefrontGCMessage without attaching a handler.
 */
#include "game/net/message/battlefront.h"

namespace game {

RECEIVE(BattlefrontGCMessage);

}  // namespace game
