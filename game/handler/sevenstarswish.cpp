/*
 * Sets up receiving of the seven star wish messages, with no handlers attached.
 */
#include "game/net/message/sevenstarswish.h"

namespace game {

RECEIVE(SevenstarswishGCMessage);

}  // namespace game
