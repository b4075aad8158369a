/*
 * Shows the death army's window in two states: as it opens, and while phantoms gather. The second
 * is reached by sending the gathering panel directly, so no target has to be chosen, and then goes
 * on to pick a hero.
 */
#include "game/net/message/deadcorps.h"
#include "practice/server/game_server.h"
#include "practice/server/visit.h"

namespace practice {

using namespace game;

VISIT("DeathArmyWindow") { player.open(); }
VISIT("DeathArmyWindow.gathering") {
  player.open();
  player.wait(400);
  // The limits repeat those in the feature's answers by hand, so a change there does not reach
  // this panel.
  player.session().send(DeadcorpsGCMessage::GC_DEADCORPS_PANEL, {.launchesCountMax = 3,
                                                                 .countDown = 1800,
                                                                 .records = {{"Han Yun", "Ma Chao"}},
                                                                 .phantomCount = 1,
                                                                 .phantomCountMax = 200,
                                                                 .donateCountMax = 30,
                                                                 .donateGoldCost = 20,
                                                                 .countryName = "Wei",
                                                                 .cityName = "Xuchang"});
  player.wait(400);
  player.tap("selectHero");
  player.tap("death_hero_0");
}

}  // namespace practice
