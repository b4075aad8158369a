#include "game/net/message/tower.h"

namespace game {

RECEIVE(TowerGCMessage);

}  // namespace game
