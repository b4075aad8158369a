#include "game/net/message/viprebate.h"

namespace game {

RECEIVE(ViprebateGCMessage);

}  // namespace game
