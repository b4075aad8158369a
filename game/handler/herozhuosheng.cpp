/*
 * Receives the HerozhuoshengGCMessage family without attaching handlers to its messages.
 */
#include "game/net/message/herozhuosheng.h"

namespace game {

RECEIVE(HerozhuoshengGCMessage);

}  // namespace game
