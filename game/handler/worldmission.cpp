/*
 * Registers the replies of the Worldmission group without further handling.
 */
#include "game/net/message/worldmission.h"

namespace game {

RECEIVE(WorldmissionGCMessage);

}  // namespace game
