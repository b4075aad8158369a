#include "game/net/message/gradefund.h"

namespace game {

RECEIVE(GradefundGCMessage);

}  // namespace game
