#pragma once
#include "game/model/world/map_kind.h"
#include "game/model/world/road_manager.h"
#include "game/net/message/conquercity.h"
#include "game/net/message/world.h"
#include "practice/server/game_server.h"

// The home map and the dynasty map, as each lord has them for himself.
//   Map& map = mapOf(player);
//   map.cities.at(cityId).country = player.role().info.country;
//   tellCity(player, map, cityId);
namespace practice {

struct Map {
  struct Walk : Object {  // owns its timers
    CityPath path;
    i64 start = 0;
    std::size_t walked = 0;  // legs
  };
  MapFamily family = MapFamily::Home;
  Ref<RoadManager> files;  // in the lord's language
  std::map<i32, WorldCityInfoData> cities;
  List<i32> capitals;
  List<WorldFogInfoData> fogs;
  List<WorldChestInfoData> chests;
  List<ConquerCityInfoOfMsgData> ruins;
  std::map<i32, Ref<Walk>> walks;  // by heroID
  std::map<i32, i32> heroCities;   // by heroID, on the dynasty map; at home it is the hero's cityId

  const Text& nameOf(i32 cityId) const { return files->city(cityId)->name; }
};
Map& mapOf(Session& player, MapFamily family = MapFamily::Home);
Ref<RoadManager> readMap(const Session& player, const Text& folder);  // "world", "dreamland"

i32 capitalOf(Session& player, const Map& map);  // the lord's own
Text situationOf(Session& player);               // of the home map
void tellCity(Session& player, const Map& map, i32 cityId);
void tellRuins(Session& player);

i64 timeFor(const Leg& leg);  // milliseconds
i32 cityOf(const Map& map, const Hero& hero);
void placeHero(Session& player, Map& map, Hero& hero, i32 cityId);  // at once, and ends his march
// From city to city, as fast as the client shows it. False for a way that the roads do not have.
bool march(Session& player, Map& map, Hero& hero, const CityPath& path);
// A march has ended in a city, from the one before it.
Signal<Session&, Map&, Hero&, i32>& heroArrived();
Signal<Session&, Map&>& mapEntered();  // after the cities were told

}  // namespace practice
