/*
 * Sets up receiving of the EnjoydiamondsGCMessage family, with no handlers attached.
 */
#include "game/net/message/enjoydiamonds.h"

namespace game {

RECEIVE(EnjoydiamondsGCMessage);

}  // namespace game
