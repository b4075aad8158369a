/*
 * Receives the player comeback messages and attaches no handler to them.
 */
#include "game/net/message/playercomeback.h"

namespace game {

RECEIVE(PlayercomebackGCMessage);

}  // namespace game
