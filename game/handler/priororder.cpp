#include "game/net/message/priororder.h"

namespace game {

RECEIVE(PriororderGCMessage);

}  // namespace game
