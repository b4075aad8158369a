#include "game/net/message/crossexpedition.h"

#include "game/model/world/cross_models.h"

namespace game {
namespace {

// Provisional: the stage comes first and then the side, unless the values show that this server tells them
// the other way round. Stages go up to 4; a side is 0 or 1, or 1 or 2, so that a single value above 2 is the
// surer sign.
void enterStage(const Of<CrossexpeditionGCMessage::GC_CROSS_EXPEDITION_STATE>& war) {
  static bool isSideFirst = false;
  static i32 sureness = 0;
  for (i32 highestSide : {1, 2}) {
    if (highestSide < sureness || (war.state > highestSide) == (war.isAttrack > highestSide)) continue;
    isSideFirst = war.isAttrack > highestSide;
    sureness = highestSide;
  }
  auto& farArmy = CrossWorldFarArmyModelLocator::instance();
  farArmy.isAttrack = (isSideFirst ? war.state : war.isAttrack) == 1;
  farArmy.set(farArmy.state, isSideFirst ? war.isAttrack : war.state);
}

}  // namespace

RECEIVE(CrossexpeditionGCMessage)
    .on(GC_CROSS_EXPEDITION_STATE, enterStage)
    .on(GC_CROSS_EXPEDITION_CITY_UPDATE, [](const auto& reply) {
      CrossWorldFarArmyModelLocator::instance().setCrossFarArmyCapitalData(reply.capital);
    });

}  // namespace game
