#include "game/net/message/expbuff.h"

namespace game {

RECEIVE(ExpbuffGCMessage);

}  // namespace game
