#include "game/net/message/arena.h"

namespace game {

RECEIVE(ArenaGCMessage);

}  // namespace game
