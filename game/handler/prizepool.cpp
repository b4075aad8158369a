#include "game/net/message/prizepool.h"

namespace game {

RECEIVE(PrizepoolGCMessage);

}  // namespace game
