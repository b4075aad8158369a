#include "practice/server/visit.h"

namespace practice {

VISIT("CreateRoleScreen") {
  player.tolerates("cannot be left");  // but by a new lord, and this player has one
  player.open();
}

}  // namespace practice
