#include "game/net/message/gem.h"

namespace game {

RECEIVE(GemGCMessage);

}  // namespace game
