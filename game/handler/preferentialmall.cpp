/*
 * Receives the preferential mall messages and attaches no handler to them.
 */
#include "game/net/message/preferentialmall.h"

namespace game {

RECEIVE(PreferentialmallGCMessage);

}  // namespace game
