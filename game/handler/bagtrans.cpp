#include "game/net/message/bagtrans.h"

namespace game {

RECEIVE(BagtransGCMessage);

}  // namespace game
