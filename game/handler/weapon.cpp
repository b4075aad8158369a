#include "game/net/message/weapon.h"

namespace game {

RECEIVE(WeaponGCMessage);

}  // namespace game
