/*
 * Receives the personal task messages and attaches no handler to them.
 */
#include "game/net/message/personaltask.h"

namespace game {

RECEIVE(PersonaltaskGCMessage);

}  // namespace game
