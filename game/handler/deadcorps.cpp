/*
 * Keeps the home map's list of death armies: one reply replaces it, while removals and moves are
 * handed to updateDeathArmylist.
 */
#include "game/net/message/deadcorps.h"

#include "game/model/world/world_model_locator.h"

namespace game {

RECEIVE(DeadcorpsGCMessage)
    .on(GC_DEADCORPS_SHOW_LIST,
        [](const auto& list) { WorldModelLocator::getInstance().deathArmyList = list.teamShowInfo; })
    .after(GC_DEADCORPS_REMOVE,
           [](const auto& told) { WorldModelLocator::getInstance().updateDeathArmylist(told.teamShowInfo); })
    .after(GC_DEADCORPS_MOVE, [](const auto& told) {
      // MOVES tells this call from a removal, and the cities go along with it.
      WorldModelLocator::getInstance().updateDeathArmylist(told.teamShowInfo, WorldModelLocator::MOVES,
                                                           told.citys);
    });

}  // namespace game
