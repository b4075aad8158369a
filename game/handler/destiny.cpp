#include "game/net/message/destiny.h"

namespace game {

RECEIVE(DestinyGCMessage);

}  // namespace game
