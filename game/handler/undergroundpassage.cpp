/*
 * Registers the replies of the Undergroundpassage group without further handling.
 */
#include "game/net/message/undergroundpassage.h"

namespace game {

RECEIVE(UndergroundpassageGCMessage);

}  // namespace game
