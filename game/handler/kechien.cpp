#include "game/net/message/kechien.h"

namespace game {

RECEIVE(KechienGCMessage);

}  // namespace game
