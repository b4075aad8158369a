#include "game/net/message/prize.h"

namespace game {

RECEIVE(PrizeGCMessage);

}  // namespace game
