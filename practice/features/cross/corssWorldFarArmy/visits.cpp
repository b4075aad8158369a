#include "practice/features/world/map/maps.h"
#include "practice/server/visit.h"

namespace practice {

VISIT("CrossWorldFarArmyScreen") {
  expectCrossMap(player.session(), MapKind::FarArmy);
  player.open();
}

}  // namespace practice
