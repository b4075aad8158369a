/*
 * Receives the PutiantongqingGCMessage family without attaching handlers to its messages.
 */
#include "game/net/message/putiantongqing.h"

namespace game {

RECEIVE(PutiantongqingGCMessage);

}  // namespace game
