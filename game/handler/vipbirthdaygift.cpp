#include "game/net/message/vipbirthdaygift.h"

namespace game {

RECEIVE(VipbirthdaygiftGCMessage);

}  // namespace game
