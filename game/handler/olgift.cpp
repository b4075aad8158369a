#include "game/net/message/olgift.h"

namespace game {

RECEIVE(OlgiftGCMessage);

}  // namespace game
