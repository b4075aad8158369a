/*
 * Sets up receiving of the reincarnated king messages, with no handlers attached.
 */
#include "game/net/message/reincarnatedking.h"

namespace game {

RECEIVE(ReincarnatedkingGCMessage);

}  // namespace game
