#include "game/net/message/mining.h"

namespace game {

RECEIVE(MiningGCMessage);

}  // namespace game
