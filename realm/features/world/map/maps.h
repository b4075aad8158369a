#pragma once
#include "game/model/world/map_kind.h"
#include "game/model/world/road_manager.h"
#include "game/net/message/conquercity.h"
#include "game/net/message/world.h"
#include "realm/server/game_server.h"

// The maps. Each player has a separate copy.
//   Map& map = mapOf(player);
//   map.cities.at(cityId).country = sideOf(player, map);
//   tellCity(player, map, cityId);
namespace realm {

namespace Cities {
inline constexpr i32 LUOYANG = 1, YE = 3, CHENGDU = 5, HANZHONG = 6, JIANYE = 9, XIANGYANG = 13,
                     JIANGLING = 14, TONGGUAN = 25, WAN = 29, WUDU = 33, SHANGYONG = 34, JIANGE = 35,
                     BAXI = 36, WUXIAN = 37, JIANGZHOU = 38, WULING = 39, JIANGXIA = 47, CHANGSHA = 50,
                     QIANG = 58;
}

struct Map {
  struct Walk : Object {  // owns the timers of the march
    CityPath path;
    i64 start = 0;
    std::size_t walked = 0;  // number of legs completed
  };
  MapKind kind = MapKind::Home;
  MapFamily family() const { return traitsOf(kind).family; }
  i32 side = 0;            // the player's side on this map; 0: the player's country
  Ref<RoadManager> files;  // in the player's language
  std::map<i32, WorldCityInfoData> cities;
  List<i32> capitals;
  i64 opensAt = 0;  // when the initially closed cities open
  List<WorldFogInfoData> fogs;
  List<WorldChestInfoData> chests;
  List<ConquerCityInfoOfMsgData> ruins;
  i64 ruinsSeen = 0;               // time to which the remaining seconds of the ruins refer
  std::map<i32, Ref<Walk>> walks;  // current marches, by heroID
  std::map<i32, i32> heroCities;   // by heroID; on the home map the hero's cityId is used instead
  std::map<std::pair<i32, i32>, Ref<Object>> stratagems;  // timers that end the stratagems, by city and id

  const Text& nameOf(i32 cityId) const { return files->city(cityId)->name; }
};
Map& mapOf(Session& player, MapKind kind);
// For MapFamily::Cross: returns the last cross-server map that the player has used.
Map& mapOf(Session& player, MapFamily family = MapFamily::Home);
// folder: for example "world" or "dreamland".
Ref<RoadManager> readMap(const Session& player, const Text& folder);
i32 sideOf(const Session& player, const Map& map);
bool isOwn(const Session& player, const Map& map, i32 cityId);
List<i32> citiesOf(const Map& map, i32 country);
i32 attackerOf(i32 country);  // the country that attacks the cities of this country

// A cross-server map. A feature defines its folder, its initial state and the handler for its entry request.
// All other requests on the map are handled here.
//   ANSWERS {
//     addCrossMap(MapKind::Jiuding, {"crossJiuDing", [](Session&, Map& map) {
//       settleCamps(map, {{JI, COUNTRY_WEI}, {YANG, COUNTRY_WU}});
//     }});
//     server.on(CG_CROSS_JIUDING_ENTER, [](Session& player) { enterCrossMap(player, MapKind::Jiuding); });
//   }
struct CrossMap {
  const char* folder = nullptr;
  void (*begin)(Session& player, Map& map);
  Text (*describe)(Session& player, const Map& map, i32 cityId) = nullptr;  // text for a city's dialog
  // Additional fields of this war for a city's dialog.
  Value (*extras)(Session& player, i32 cityId) = nullptr;
  i32 (*timeLeft)(Session& player) = nullptr;  // in seconds; 0: the map is closed
};
void addCrossMap(MapKind kind, const CrossMap& map);
const CrossMap& crossMap(MapKind kind);
void enterCrossMap(Session& player, MapKind kind);
void renewCrossMap(Session& player, MapKind kind);  // resets the map for the next war
// Three cross-server maps share one entry request. It opens the map that the menus on the home map currently
// lead to. This is the map of the cross-server battle, until the player has opened the view of another war.
void offerCrossMap(Session& player, MapKind kind);
void expectCrossMap(Session& player, std::optional<MapKind> kind = {});
void tellCrossCities(Session& player, const Map& map);
struct Camp {
  i32 cityId, country;
};
// Also assigns the cities around the capitals.
void settleCamps(Map& map, std::initializer_list<Camp> capitals);

MapKind mapInView(Session& player);              // the map that the player currently sees
i32 capitalOf(Session& player, const Map& map);  // the capital of the player's side
Text situationOf(Session& player, MapKind kind = MapKind::Home);
void tellCity(Session& player, const Map& map, i32 cityId);
ConquerCityInfoOfMsgData newRuin(i32 cityId, i32 country, i32 former);
List<ConquerCityInfoOfMsgData>& ruinsOf(Session& player);  // the ruins that still exist
void tellRuins(Session& player);

i64 timeFor(const Leg& leg);  // in milliseconds
i32 cityOf(const Map& map, const Hero& hero);
// Moves the hero at once and ends the current march.
void placeHero(Session& player, Map& map, Hero& hero, i32 cityId);
// Starts a march along a path, at the speed that the client shows. Returns false when the path does not
// follow the roads.
bool march(Session& player, Map& map, Hero& hero, const CityPath& path);
// Returns the number of heroes that hold or attack a city. It grows with the player's level, so that one
// attacker alone no longer takes a city.
i32 garrisonOf(Session& player);
// Returns the nearest city that the player's heroes can reach and conquer, or 0.
i32 nextConquest(Session& player);
// Emitted when a hero has reached the last city of a march. The last parameter is the previous city.
Signal<Session&, Map&, Hero&, i32>& heroArrived();
Signal<Session&, Map&>& mapEntered();      // after the cities have been sent
Signal<Session&, Map&>& mapEnds();         // the war has ended; the map is reset afterwards
Signal<Session&>& homeMapOpened();         // the player has opened the home map again
Signal<Session&, Map&, i32>& cityTaken();  // also emitted when a capital has been stormed

}  // namespace realm
