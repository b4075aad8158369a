/*
 * Registers the replies of the Superiorweapon group without further handling.
 */
#include "game/net/message/superiorweapon.h"

namespace game {

RECEIVE(SuperiorweaponGCMessage);

}  // namespace game
