#include "game/net/message/priorarena.h"

namespace game {

RECEIVE(PriorarenaGCMessage);

}  // namespace game
