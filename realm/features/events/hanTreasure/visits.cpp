/*
 * Shows the treasure windows with sample data. The plain visit only opens the window, while the
 * others send messages straight to the session, so the player's real maps and claims are neither
 * read nor changed.
 */
#include "game/net/message/hanstorehouse.h"
#include "realm/features/rewards/common/ladders.h"
#include "realm/features/world/map/maps.h"
#include "realm/server/visit.h"

namespace realm {

using namespace game;
using namespace HanstorehouseGCMessage;

VISIT("HanHouseTreasureWindow") { player.open(); }
VISIT("HanHouseTreasureWindow.treasure") {
  constexpr i32 WAN = 29;
  player.open();
  // The window is opened first and the sample follows after a wait.
  player.wait(600);
  Session& lord = player.session();
  // With three maps used, the goals of 1 and 3 are reached and the goal of 5 is not. The states 2,
  // 1 and 0 put three different rows in one picture.
  lord.send(GC_HAN_STOREHOUSE_PANEL, {.activityCountDown = DAY,
                                      .mapNum = 2,
                                      .usedMapNum = 3,
                                      .treasureCityName = mapOf(lord, MapKind::Home).nameOf(WAN),
                                      .cityId = WAN,
                                      .treasureCountDown = HOUR,
                                      .openTimesRewards = {{1, 1, {richPrize(1), plainPrize(2)}, 2},
                                                           {2, 3, {richPrize(2), plainPrize(3)}, 1},
                                                           {3, 5, {richPrize(3), plainPrize(4)}, 0}},
                                      .situation = situationOf(lord)});
}
VISIT("HanGiftBoxWindow") {
  player.session().send(GC_HAN_STOREHOUSE_TREASURE_PANEL,
                        {.bonuses = {richPrize(1), plainPrize(2), richPrize(3)}});
}

}  // namespace realm
