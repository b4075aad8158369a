/*
 * Visits the random event window as it opens, and with a made-up event in two kinds, which one
 * helper builds.
 */
#include "game/component/managers/window_manager.h"
#include "game/module/quests/randomEvent/openings.h"
#include "realm/server/words.h"
#include "tests/tour/visit.h"

namespace realm {
using namespace game;

// The kind, 1 for a choice and 2 for a donation, is all that differs between its callers. The {0}
// in a bonus name is the place for the first number of its list, so the first bonus reads as
// 20,000 silver and the second as 30,000 food.
static void showEventOfKind(const Session& session, i32 kind) {
  WindowManager::showWindow(RANDOM_EVENT_AT_CITY, {.eventId = 1,
                                                   .cityId = 1,
                                                   .eventLvl = 2,
                                                   .eventName = say(session, "A captured convoy | 截获辎重"),
                                                   .eventType = kind,
                                                   .bonusAName = say(session, "{0} silver | {0}银币"),
                                                   .bonusAParms = {20'000},
                                                   .bonusBName = say(session, "{0} food | {0}粮食"),
                                                   .bonusBParms = {30'000}});
}

VISIT("RandomEventWindow") { player.open(); }
VISIT("RandomEventWindow.choice") { showEventOfKind(player.session(), 1); }
VISIT("RandomEventWindow.donation") { showEventOfKind(player.session(), 2); }

}  // namespace realm
