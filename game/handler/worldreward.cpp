/*
 * Registers the replies of the Worldreward group without further handling.
 */
#include "game/net/message/worldreward.h"

namespace game {

RECEIVE(WorldrewardGCMessage);

}  // namespace game
