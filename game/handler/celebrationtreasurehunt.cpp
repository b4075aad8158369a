/*
 * Sets up the receiver for CelebrationtreasurehuntGCMessage without attaching a handler.
 */
#include "game/net/message/celebrationtreasurehunt.h"

namespace game {

RECEIVE(CelebrationtreasurehuntGCMessage);

}  // namespace game
