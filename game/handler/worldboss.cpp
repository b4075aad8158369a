#include "game/net/message/worldboss.h"

namespace game {

RECEIVE(WorldbossGCMessage);

}  // namespace game
