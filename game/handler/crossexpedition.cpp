#include "game/net/message/crossexpedition.h"

#include "game/model/world/cross_models.h"

namespace game {
namespace {

// Provisional: the stage comes first and then the side, unless a second value that can be no side shows that
// this server tells them the other way round.
void enterStage(const Of<CrossexpeditionGCMessage::GC_CROSS_EXPEDITION_STATE>& war) {
  static bool isSideFirst = false;
  if (war.state > 1 || war.isAttrack > 1) isSideFirst = war.isAttrack > 1;
  auto& farArmy = CrossWorldFarArmyModelLocator::instance();
  farArmy.isAttrack = (isSideFirst ? war.state : war.isAttrack) != 0;
  farArmy.set(farArmy.state, isSideFirst ? war.isAttrack : war.state);
}

}  // namespace

RECEIVE(CrossexpeditionGCMessage)
    .on(GC_CROSS_EXPEDITION_STATE, enterStage)
    .on(GC_CROSS_EXPEDITION_CITY_UPDATE, [](const auto& reply) {
      CrossWorldFarArmyModelLocator::instance().setCrossFarArmyCapitalData(reply.capital);
    });

}  // namespace game
