/*
 * Sets up receiving of the money gift pack messages, with no handlers attached.
 */
#include "game/net/message/moneygiftpack.h"

namespace game {

RECEIVE(MoneygiftpackGCMessage);

}  // namespace game
