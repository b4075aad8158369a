#include "game/net/message/vip.h"

namespace game {

RECEIVE(VipGCMessage);

}  // namespace game
