/*
 * Sets up receiving of the imperial way messages, with no handlers attached.
 */
#include "game/net/message/imperialway.h"

namespace game {

RECEIVE(ImperialwayGCMessage);

}  // namespace game
