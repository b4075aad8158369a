#pragma once
#include "game/model/world/map_kind.h"
#include "game/model/world/road_manager.h"
#include "game/net/message/conquercity.h"
#include "game/net/message/world.h"
#include "realm/server/game_server.h"

// The maps, as each lord has them for himself.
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
  struct Walk : Object {  // owns its timers
    CityPath path;
    i64 start = 0;
    std::size_t walked = 0;  // legs
  };
  MapKind kind = MapKind::Home;
  MapFamily family() const { return traitsOf(kind).family; }
  i32 side = 0;            // the lord's there; 0: his country
  Ref<RoadManager> files;  // in the lord's language
  std::map<i32, WorldCityInfoData> cities;
  List<i32> capitals;
  i64 opensAt = 0;  // those of its cities that are closed at first
  List<WorldFogInfoData> fogs;
  List<WorldChestInfoData> chests;
  List<ConquerCityInfoOfMsgData> ruins;
  i64 ruinsSeen = 0;                                      // their seconds left are those of then
  std::map<i32, Ref<Walk>> walks;                         // by heroID
  std::map<i32, i32> heroCities;                          // by heroID; at home it is the hero's cityId
  std::map<std::pair<i32, i32>, Ref<Object>> stratagems;  // what lifts them, by city and id

  const Text& nameOf(i32 cityId) const { return files->city(cityId)->name; }
};
Map& mapOf(Session& player, MapKind kind);
Map& mapOf(Session& player, MapFamily family = MapFamily::Home);      // of the cross-server maps his last
Ref<RoadManager> readMap(const Session& player, const Text& folder);  // "world", "dreamland"
i32 sideOf(const Session& player, const Map& map);
bool isOwn(const Session& player, const Map& map, i32 cityId);
List<i32> citiesOf(const Map& map, i32 country);
i32 attackerOf(i32 country);  // the one that comes to the cities of this one

// A cross-server map is a line with its folder and its beginning, and an answer to its entry. All else that
// is asked on it is answered already.
//   ANSWERS {
//     addCrossMap(MapKind::Jiuding, {"crossJiuDing", [](Session&, Map& map) {
//       settleCamps(map, {{JI, COUNTRY_WEI}, {YANG, COUNTRY_WU}});
//     }});
//     server.on(CG_CROSS_JIUDING_ENTER, [](Session& player) { enterCrossMap(player, MapKind::Jiuding); });
//   }
struct CrossMap {
  const char* folder;
  void (*begin)(Session& player, Map& map);
  Text (*describe)(Session& player, const Map& map, i32 cityId) = nullptr;  // in the dialog of a city
  Value (*extras)(Session& player, i32 cityId) = nullptr;  // and what only this war tells there
  i32 (*timeLeft)(Session& player) = nullptr;              // seconds; 0: nobody may enter
};
void addCrossMap(MapKind kind, const CrossMap& map);
const CrossMap& crossMap(MapKind kind);
void enterCrossMap(Session& player, MapKind kind);
void renewCrossMap(Session& player, MapKind kind);  // for the next war
// Three of these maps are entered by the same request: the one that the menus at home lead to, at first that
// of the cross-server battle, unless the lord has looked at another war since he was there.
void offerCrossMap(Session& player, MapKind kind);
void expectCrossMap(Session& player, std::optional<MapKind> kind = {});
void tellCrossCities(Session& player, const Map& map);
struct Camp {
  i32 cityId, country;
};
void settleCamps(Map& map, std::initializer_list<Camp> capitals);  // and the cities around them

MapKind mapInView(Session& player);              // the lord's present one
i32 capitalOf(Session& player, const Map& map);  // the lord's own
Text situationOf(Session& player, MapKind kind = MapKind::Home);
void tellCity(Session& player, const Map& map, i32 cityId);
ConquerCityInfoOfMsgData newRuin(i32 cityId, i32 country, i32 former);
List<ConquerCityInfoOfMsgData>& ruinsOf(Session& player);  // that there still are
void tellRuins(Session& player);

i64 timeFor(const Leg& leg);  // milliseconds
i32 cityOf(const Map& map, const Hero& hero);
void placeHero(Session& player, Map& map, Hero& hero, i32 cityId);  // at once, and ends his march
// From city to city, as fast as the client shows it. False for a way that the roads do not have.
bool march(Session& player, Map& map, Hero& hero, const CityPath& path);
// The nearest city that the lord's heroes can march to and take, 0 if there is none.
i32 nextConquest(Session& player);
// A march has ended in a city, from the one before it.
Signal<Session&, Map&, Hero&, i32>& heroArrived();
Signal<Session&, Map&>& mapEntered();      // after the cities were told
Signal<Session&, Map&>& mapEnds();         // with its war; the next one finds it new
Signal<Session&>& homeMapOpened();         // the lord looks at it again
Signal<Session&, Map&, i32>& cityTaken();  // or a capital stormed

}  // namespace realm
