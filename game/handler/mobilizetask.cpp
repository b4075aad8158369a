/*
 * Receives the mobilize task messages and attaches no handler to them.
 */
#include "game/net/message/mobilizetask.h"

namespace game {

RECEIVE(MobilizetaskGCMessage);

}  // namespace game
