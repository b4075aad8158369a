#include "game/net/message/crossbrocadecarp.h"

namespace game {

RECEIVE(CrossbrocadecarpGCMessage);

}  // namespace game
