/*
 * Shows two notes made up on the spot through WindowManager, with no request to the server. The
 * first carries a font tag, so coloured text is seen as well as plain.
 */
#include "game/component/managers/window_manager.h"
#include "game/module/social/maintenanceTip/openings.h"
#include "practice/server/visit.h"

namespace practice {
using namespace game;

VISIT("MaintenanceTipWindow") {
  WindowManager::showWindow(
      MAINTENANCE_NOTES,
      {{.briefTitle = "Maintenance",
        .title = "The gates close at midnight",
        .content = "Peach Garden rests for <font color='#ffc128'>one hour</font>."},
       {.briefTitle = "Amends", .title = "Gold for every lord", .content = "Look into your mail."}});
}

}  // namespace practice
