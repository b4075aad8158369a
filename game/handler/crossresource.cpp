/*
 * Declares the receiver for CrossresourceGCMessage and attaches no handler to it here.
 */
#include "game/net/message/crossresource.h"

namespace game {

RECEIVE(CrossresourceGCMessage);

}  // namespace game
