/*
 * Registers the replies of the Tokencollection group without further handling.
 */
#include "game/net/message/tokencollection.h"

namespace game {

RECEIVE(TokencollectionGCMessage);

}  // namespace game
