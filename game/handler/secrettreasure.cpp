/*
 * Receives the secret treasure messages and attaches no handler to them.
 */
#include "game/net/message/secrettreasure.h"

namespace game {

RECEIVE(SecrettreasureGCMessage);

}  // namespace game
