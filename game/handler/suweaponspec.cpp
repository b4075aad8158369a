/*
 * Registers the replies of the Suweaponspec group without further handling.
 */
#include "game/net/message/suweaponspec.h"

namespace game {

RECEIVE(SuweaponspecGCMessage);

}  // namespace game
