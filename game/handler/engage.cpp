#include "game/net/message/engage.h"

namespace game {

RECEIVE(EngageGCMessage);

}  // namespace game
