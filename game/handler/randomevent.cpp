#include "game/net/message/randomevent.h"

namespace game {

RECEIVE(RandomeventGCMessage);

}  // namespace game
