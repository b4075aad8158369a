/*
 * The plain visit opens the window as it is, while the other two fill in an event by hand and show
 * it through WindowManager, with no request to the server.
 */
#include "game/component/managers/window_manager.h"
#include "game/module/quests/randomEvent/openings.h"
#include "practice/server/visit.h"

namespace practice {
using namespace game;

// Only the type differs between the two visits. Each {0} takes its number from the list beside it,
// so bonus A speaks of 20000 silver and bonus B of 30000 food.
static void showEventOfKind(i32 kind) {
  WindowManager::showWindow(RANDOM_EVENT_AT_CITY, {.eventId = 1,
                                                   .cityId = 1,
                                                   .eventLvl = 2,
                                                   .eventName = "Convoy",
                                                   .eventType = kind,
                                                   .bonusAName = "{0} silver",
                                                   .bonusAParms = {20'000},
                                                   .bonusBName = "{0} food",
                                                   .bonusBParms = {30'000}});
}

VISIT("RandomEventWindow") { player.open(); }
VISIT("RandomEventWindow.choice") { showEventOfKind(1); }
VISIT("RandomEventWindow.donation") { showEventOfKind(2); }

}  // namespace practice
