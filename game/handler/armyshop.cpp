#include "game/net/message/armyshop.h"

namespace game {

RECEIVE(ArmyshopGCMessage);

}  // namespace game
