/*
 * Registers the replies of the Taskdispatch group without further handling.
 */
#include "game/net/message/taskdispatch.h"

namespace game {

RECEIVE(TaskdispatchGCMessage);

}  // namespace game
