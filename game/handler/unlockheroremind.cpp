/*
 * Registers the replies of the Unlockheroremind group without further handling.
 */
#include "game/net/message/unlockheroremind.h"

namespace game {

RECEIVE(UnlockheroremindGCMessage);

}  // namespace game
