#include "game/net/message/crossexpedition.h"

#include "game/model/world/cross_models.h"

namespace game {

RECEIVE(CrossexpeditionGCMessage)
    .on(GC_CROSS_EXPEDITION_STATE,
        [](const auto& war) {
          auto& farArmy = CrossWorldFarArmyModelLocator::instance();
          farArmy.isAttrack = war.isAttrack != 0;
          farArmy.set(farArmy.state, war.state);
        })
    .on(GC_CROSS_EXPEDITION_CITY_UPDATE, [](const auto& reply) {
      CrossWorldFarArmyModelLocator::instance().setCrossFarArmyCapitalData(reply.capital);
    });

}  // namespace game
