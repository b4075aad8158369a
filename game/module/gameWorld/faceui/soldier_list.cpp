/*
 * Constructs the soldier list as a group with a null hero list.
 */
#include "game/module/gameWorld/faceui/soldier_list.h"

namespace game {

SoldierList::SoldierList() : heroes_(nullptr) {}

}  // namespace game
