/*
 * Visits the discount shops. Three are entered through the activity manager, which is told the
 * activity's id and type; the daily shop is opened by itself and then seen again as unlocked.
 */
#include "game/constant/window_type.h"
#include "game/model/activity_manager.h"
#include "game/net/message/dailyshop.h"
#include "game/net/message/intention.h"
#include "game/net/message/intention_shops.h"
#include "tests/tour/visit.h"

namespace realm {
using IntentionCGMessage::CG_INTENTIONB_IN;

VISIT("DiscountShopWindow") { ActivityManager::instance().enter({.intentionID = 1, .intentionType = 20051}); }
VISIT("SuperBuyWindow") {
  ActivityManager::instance().enter({.intentionID = 1, .intentionType = WindowType::WINDOW_SUPER_BUY});
}
VISIT("TemporaryShopWindow") {
  ActivityManager::instance().enter({.intentionID = 1, .intentionType = WindowType::WINDOW_TEMPORARY_SHOP});
}
VISIT("DailyDiscountChargeWindow") { player.open(); }
VISIT("DailyDiscountChargeWindow.unlocked") {
  player.open();
  // Gives the opened shop time, so that the message below comes last.
  player.wait(500);
  // The points are full, 3 of 3, while the charge is not: 150 of 200 gold, so 50 are still to go
  // for the extra 80.
  player.session().send(DailyshopGCMessage::GC_DAILY_SHOP, {.points = 3,
                                                            .totalPoints = 3,
                                                            .leftRefreshTimeInSeconds = 600,
                                                            .leftChargeTimeInSeconds = 7000,
                                                            .needChargeGold = 200,
                                                            .extraBonusGold = 80,
                                                            .chargedGold = 150});
}

}  // namespace realm
