#include "game/net/message/honorhall.h"

namespace game {

RECEIVE(HonorhallGCMessage);

}  // namespace game
