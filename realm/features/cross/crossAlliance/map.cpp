// The map of the league war. Each league uses the colours of one of the three countries.
#include "game/net/message/crossleague.h"
#include "realm/features/cross/crossAlliance/league.h"
#include "realm/features/world/map/maps.h"
#include "realm/server/realm.h"

namespace realm {
namespace {

using namespace BattleType;
using namespace CrossleagueGCMessage;

// Sets up the map of the league war and tells the client who holds its cities. enterLeagueMap
// opens the map, the entry event sends the full list through tellBattle, and each later conquest
// is sent as a single city. The conquest times in League::taken link these steps.
constexpr i32 NORTH_CAMP = 9001, WEST_CAMP = 9002, EAST_CAMP = 9003, NORTH_GATE = 9005, WEST_GATE = 9014;

void begin(Session&, Map& map) {
  settleCamps(map, {{NORTH_CAMP, COUNTRY_WEI}, {WEST_CAMP, COUNTRY_SHU}, {EAST_CAMP, COUNTRY_WU}});
}

void tellBattle(Session& player) {
  League& league = leagueOf(player);
  player.send(GC_CROSS_LG_MAP_TITLE, {.leftTime = league.phases.left(player)});
  Of<GC_CROSS_LG_UPDATE_CITY_OCCUPY_INFOS> held;
  // taken stores milliseconds and the client gets whole elapsed seconds: a city taken 42,500 ms
  // ago is sent as 42.
  for (const auto& [cityId, since] : league.taken)
    held.citys.push_back({.cityId = cityId,
                          .time = static_cast<i32>((timeOf(player) - since) / 1000),
                          .leagueName = leagueName(player, 0),
                          .show = 1});
  // Until the player takes them, the two gates are shown as held by leagues 1 and 2. A taken gate
  // is already in the list from the loop above, so the test prevents a second entry.
  if (!league.taken.contains(NORTH_GATE))
    held.citys.push_back({.cityId = NORTH_GATE, .time = 310, .leagueName = leagueName(player, 1), .show = 1});
  if (!league.taken.contains(WEST_GATE))
    held.citys.push_back({.cityId = WEST_GATE, .time = 95, .leagueName = leagueName(player, 2), .show = 1});
  player.send(GC_CROSS_LG_UPDATE_CITY_OCCUPY_INFOS, held);
}

}  // namespace

void enterLeagueMap(Session& player) {
  player.send(GC_CROSS_LG_OPEN_MAP, {});
  enterCrossMap(player, MapKind::CrossAlliance);
}

ANSWERS {
  addCrossMap(MapKind::CrossAlliance, {"crossCountryTeam", begin});
  mapEntered().add(&server, [](Session& player, const Map& map) {
    if (map.kind == MapKind::CrossAlliance) tellBattle(player);
  });
  cityTaken().add(&server, [](Session& player, const Map& map, i32 cityId) {
    if (map.kind != MapKind::CrossAlliance) return;
    // Taking a city again overwrites its time, so its holding time restarts at zero.
    leagueOf(player).taken[cityId] = timeOf(player);
    player.send(GC_CROSS_LG_UPDATE_CITY_OCCUPY_INFOS,
                {.citys = {{.cityId = cityId, .time = 0, .leagueName = leagueName(player, 0), .show = 1}}});
  });
}

}  // namespace realm
