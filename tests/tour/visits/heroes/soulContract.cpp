/*
 * Shows two contract dialogs directly: one for a hero, one for a node found by hero, queue and
 * node id.
 */
#include "tests/tour/visit.h"

#include "game/component/managers/window_manager.h"
#include "game/module/heroes/soulContract/openings.h"
#include "realm/server/heroes.h"

namespace realm {

VISIT("SoulContractDialog") { WindowManager::showWindow(CONTRACTS_OF_HERO, Roster::GUAN_YU); }
VISIT("SoulContractActiveDialog") {
  WindowManager::showWindow(NODE_OF_CONTRACT, {.heroId = Roster::GUAN_YU, .queueId = 1, .nodeId = 1});
}

}  // namespace realm
