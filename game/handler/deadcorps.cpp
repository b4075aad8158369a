#include "game/net/message/deadcorps.h"

namespace game {

RECEIVE(DeadcorpsGCMessage);

}  // namespace game
