/*
 * Shows the Han storehouse window, plain and with a found treasure, and the gift box. The last two
 * get their data from messages built here.
 */
#include "game/net/message/hanstorehouse.h"
#include "realm/features/rewards/common/ladders.h"
#include "realm/features/world/map/maps.h"
#include "tests/tour/visit.h"

namespace realm {

using namespace game;
using namespace HanstorehouseGCMessage;

VISIT("HanHouseTreasureWindow") { player.open(); }
VISIT("HanHouseTreasureWindow.treasure") {
  // Used for both the city id and the lookup of its name, so the two stay in step.
  constexpr i32 WAN = 29;
  player.open();
  player.wait(600);
  Session& lord = player.session();
  // The three rewards need 1, 3 and 5 openings and carry the states 2, 1 and 0, so each state is
  // seen once.
  lord.send(
      GC_HAN_STOREHOUSE_PANEL,
      {.activityCountDown = DAY,
       .mapNum = 2,
       .usedMapNum = 3,
       .treasureCityName = mapOf(lord, MapKind::Home).nameOf(WAN),
       .cityId = WAN,
       .treasureCountDown = HOUR,
       .openTimesRewards =
           {{.rewardId = 1, .needOpenTimes = 1, .rewards = {richPrize(1), plainPrize(2)}, .rewardState = 2},
            {.rewardId = 2, .needOpenTimes = 3, .rewards = {richPrize(2), plainPrize(3)}, .rewardState = 1},
            {.rewardId = 3, .needOpenTimes = 5, .rewards = {richPrize(3), plainPrize(4)}, .rewardState = 0}},
       .situation = situationOf(lord)});
}
VISIT("HanGiftBoxWindow") {
  player.session().send(GC_HAN_STOREHOUSE_TREASURE_PANEL,
                        {.bonuses = {richPrize(1), plainPrize(2), richPrize(3)}});
}

}  // namespace realm
