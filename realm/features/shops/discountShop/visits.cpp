/*
 * Opens each of the four shop windows, by entering its activity or directly, and shows the daily
 * one with a full bar as well.
 */
#include "game/constant/window_type.h"
#include "game/model/activity_manager.h"
#include "game/net/message/dailyshop.h"
#include "game/net/message/intention.h"
#include "game/net/message/intention_shops.h"
#include "realm/server/visit.h"

namespace realm {
using IntentionCGMessage::CG_INTENTIONB_IN;

VISIT("DiscountShopWindow") { CG_INTENTIONB_IN(20051, 1); }
VISIT("SuperBuyWindow") { CG_INTENTIONB_IN(WindowType::WINDOW_SUPER_BUY, 1); }
VISIT("TemporaryShopWindow") { ActivityManager::instance().enter({1, WindowType::WINDOW_TEMPORARY_SHOP}); }
VISIT("DailyDiscountChargeWindow") { player.open(); }
VISIT("DailyDiscountChargeWindow.unlocked") {
  player.open();
  player.wait(500);
  // A sample state: 3 of 3 points, and 150 of 200 gold charged.
  player.session().send(DailyshopGCMessage::GC_DAILY_SHOP, {3, 3, {}, 600, 7000, 200, 80, 150});
}

}  // namespace realm
