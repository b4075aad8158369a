#include "game/net/message/armyraid.h"

namespace game {

RECEIVE(ArmyraidGCMessage);

}  // namespace game
