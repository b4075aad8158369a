/*
 * Visits the world map as it opens, after a tap on either of two buttons, and crowded with marks.
 * The marks come from messages sent straight to the player's session once the map is open, and
 * they all fall on three cities: SHANGYONG, WAN and HANZHONG.
 */
#include "game/constant/battle_type.h"
#include "game/net/message/bagtrans.h"
#include "game/net/message/countrybuilding.h"
#include "game/net/message/countryraid.h"
#include "game/net/message/countrytreasure.h"
#include "game/net/message/deadcorps.h"
#include "game/net/message/fief.h"
#include "game/net/message/worldboss.h"
#include "game/service/world/world_mediator.h"
#include "realm/features/world/map/maps.h"
#include "realm/server/words.h"
#include "tests/tour/visit.h"

namespace realm {

using namespace ApplicationCMD;

VISIT("World") { player.open(); }

VISIT("World.smallMap") {
  player.open();
  player.tap("btn_small_map");
}

VISIT("World.stratagems") {
  player.open();
  player.tap("btn_stratagems");
}

// Shows the marks that other features place on the cities around the player's heroes.
VISIT("World.busy") {
  using namespace Cities;
  // Shared by the countdowns below, so the marks that carry one all start from the same value. The
  // carriage has its own, much shorter time on the way.
  constexpr i32 TIME = 3000;
  player.open();
  // Gives the map time to open before it is moved and marked.
  player.wait(1000);
  // Moves the map to SHANGYONG, the city named by the most messages: fief, storehouse, treasure,
  // building and the carriage's current place.
  WorldMediator::home().resetMapPlaceByID(SHANGYONG);
  Session& lord = player.session();
  lord.send(
      GC_FIEF_LIST,
      {.fiefs = {
           {.cityId = SHANGYONG, .fiefType = 1, .country = BattleType::COUNTRY_SHU, .countDown = TIME}}});
  lord.send(GC_HAN_STOREHOUSE_CITY_STATE, {.cityId = SHANGYONG, .countDown = TIME});
  lord.send(GC_COUNTRY_TREASURE_CITIES, {.cities = {SHANGYONG}, .countDown = TIME});
  lord.send(GC_COUNTRY_BUILDING_STATE,
            {.states = {{.cityId = SHANGYONG, .buildingState = "BUILDING", .progress = 40}}});
  lord.send(GC_YIN_BING_JIE_DAO_CITY_STATE, {.state = 1, .cityIds = {WAN}, .time = TIME});
  lord.send(GC_CITY_STATE, {.cityId = WAN, .state = 1, .leftTime = TIME});
  lord.send(GC_COUNTRY_RAID_CITY,
            {.raidCities = {{.cityId = HANZHONG, .onAttack = 1, .leftTime = TIME, .scale = 60}}});
  lord.send(GC_DEADCORPS_SHOW_LIST, {.teamShowInfo = {{.teamId = "1",
                                                       .name = say(lord, "Death Corps | 死士军团"),
                                                       .countryIndex = 1,
                                                       .cityId = HANZHONG}}});
  // The carriage goes from SHANGYONG to WAN, so both ends of its way are cities that carry other
  // marks too.
  lord.send(GC_BAG_TRANS_CARRIAGE, {.curCityId = SHANGYONG,
                                    .carriageState = 1,
                                    .targetCityId = WAN,
                                    .leftTimeOnWay = 2,
                                    .country = BattleType::COUNTRY_SHU});
  // Leaves time for the messages to show on the map before the visit ends.
  player.wait(1000);
}

}  // namespace realm
