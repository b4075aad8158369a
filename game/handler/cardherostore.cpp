/*
 * Sets up the receiver for CardherostoreGCMessage without attaching a handler.
 */
#include "game/net/message/cardherostore.h"

namespace game {

RECEIVE(CardherostoreGCMessage);

}  // namespace game
