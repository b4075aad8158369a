/*
 * Shows the window as it opens and in a gathering state. The second visit overrides the panel's
 * data with a server message and then picks a hero by tapping.
 */
#include "game/net/message/deadcorps.h"
#include "realm/server/game_server.h"
#include "realm/server/words.h"
#include "tests/tour/visit.h"

namespace realm {

using namespace game;

VISIT("DeathArmyWindow") { player.open(); }
VISIT("DeathArmyWindow.gathering") {
  player.open();
  player.wait(400);
  Session& session = player.session();
  // The window gets time to open before this message, and the message gets time to arrive before
  // the taps. selectHero comes first, then the first hero.
  session.send(DeadcorpsGCMessage::GC_DEADCORPS_PANEL,
               {.launchesCountMax = 3,
                .countDown = 1800,
                .records = {{say(session, "Han Yun | 韩云"), say(session, "Ma Chao | 马超")}},
                .phantomCount = 1,
                .phantomCountMax = 200,
                .donateCountMax = 30,
                .donateGoldCost = 20,
                .countryName = say(session, "Wei | 魏"),
                .cityName = say(session, "Xuchang | 许昌")});
  player.wait(400);
  player.tap("selectHero");
  player.tap("death_hero_0");
}

}  // namespace realm
