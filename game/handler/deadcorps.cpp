#include "game/net/message/deadcorps.h"

#include "game/model/world/world_model_locator.h"

namespace game {

// Who hears that a team moves or leaves still finds it where it was.
RECEIVE(DeadcorpsGCMessage)
    .on(GC_DEADCORPS_SHOW_LIST,
        [](const auto& reply) { WorldModelLocator::getInstance().deathArmyList = reply.teamShowInfo; })
    .after(GC_DEADCORPS_REMOVE,
           [](const auto& reply) { WorldModelLocator::getInstance().updateDeathArmylist(reply.teamShowInfo); })
    .after(GC_DEADCORPS_MOVE, [](const auto& reply) {
      WorldModelLocator::getInstance().updateDeathArmylist(reply.teamShowInfo, WorldModelLocator::MOVES, reply.citys);
    });

}  // namespace game
