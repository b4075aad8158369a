/*
 * Sets up receiving of the HanstorehouseGCMessage family, with no handlers attached.
 */
#include "game/net/message/hanstorehouse.h"

namespace game {

RECEIVE(HanstorehouseGCMessage);

}  // namespace game
