#include "game/net/message/weektask.h"

namespace game {

RECEIVE(WeektaskGCMessage);

}  // namespace game
