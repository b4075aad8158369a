/*
 * Brings up the assistant's settings window and the offline report. The settings window is visited
 * twice: once simply opened, and once filled by a message sent to the player's session. The report
 * also comes from such a message, with no call to open().
 */
#include "game/net/message/autoassist.h"
#include "game/model/capital_type.h"
#include "game/net/message/autooffline.h"
#include "realm/server/game_server.h"
#include "realm/server/words.h"
#include "tests/tour/visit.h"

namespace realm {
using namespace game;

VISIT("AutoAssistSetWindow") { player.open(); }
VISIT("AutoAssistSetWindow.hired") {
  player.tolerates("stays locked");  // the currency cannot be changed while the assistant is active
  // Two cities are listed, so the window has more than one entry to lay out. The end time is a
  // constant, not computed from the clock, so the time left depends on when the visit runs.
  player.session().send(AutoassistGCMessage::GC_AUTO_ASSIST_FUNC_PANEL,
                        {.attackCities = {{.cityId = 29, .cityName = say(player.session(), "Wan | 宛城")},
                                          {.cityId = 30, .cityName = say(player.session(), "Xinye | 新野")}},
                         .costType = CapitalType::OFFICIAL_SILVER,
                         .endTime = Long::of(1'800'000'000'000),
                         .extraInfo = R"({"bsFlag":true})"});
}
VISIT("OfflineFinishWindow") {
  player.session().send(AutoofflineGCMessage::GC_AUTO_OFFLINE_REPORT, {.time = 3661,
                                                                       .kill = "12400",
                                                                       .exp = "800",
                                                                       .costFood = "5000",
                                                                       .food = "120000",
                                                                       .costSpecialToken = 1,
                                                                       .specialToken = 4});
}

}  // namespace realm
