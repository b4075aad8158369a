/*
 * Registers the replies of the Suweaponbag group without further handling.
 */
#include "game/net/message/suweaponbag.h"

namespace game {

RECEIVE(SuweaponbagGCMessage);

}  // namespace game
