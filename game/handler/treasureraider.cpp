/*
 * Registers the replies of the Treasureraider group without further handling.
 */
#include "game/net/message/treasureraider.h"

namespace game {

RECEIVE(TreasureraiderGCMessage);

}  // namespace game
