/*
 * Sets up the receiver for BattletokenGCMessage without attaching a handler.
 */
#include "game/net/message/battletoken.h"

namespace game {

RECEIVE(BattletokenGCMessage);

}  // namespace game
