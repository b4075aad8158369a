#include "game/net/message/xingpush.h"

namespace game {

RECEIVE(XingpushGCMessage);

}  // namespace game
