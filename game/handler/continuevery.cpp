/*
 * Declares the receiver for ContinueveryGCMessage and attaches no handler to it here.
 */
#include "game/net/message/continuevery.h"

namespace game {

RECEIVE(ContinueveryGCMessage);

}  // namespace game
