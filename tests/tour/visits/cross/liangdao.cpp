/*
 * Reaches the windows of the raid on grain by tapping the buttons of its main window. The result
 * is sent as a message, with the action window already open beneath it.
 */
#include "game/net/message/plundergrain.h"
#include "realm/server/game_server.h"
#include "tests/tour/visit.h"

namespace realm {

using namespace game;

VISIT("JieliangdaoActionWindow") {
  player.open("JieLiangdaoWindow");
  player.tap("Jieliangdao.send");
}
VISIT("JieliangdaoExchangeWindow") {
  player.open("JieLiangdaoWindow");
  player.tap("Jieliangdao.exchange");
}
// The result can be shown without playing the scene.
VISIT("LiangdaoBonusDialog") {
  player.open("JieliangdaoActionWindow");
  player.session().send(PlundergrainGCMessage::GC_PLUNDER_RESULT,
                        {.armyType = 1, .grainType = 3, .score = 165, .getScore = 45, .nextCost = 5});
}

}  // namespace realm
