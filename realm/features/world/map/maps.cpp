/*
 * Keeps a player's maps as boxed values in the role's features, builds each one on first access,
 * and handles entry, march and stop requests for the home, dynasty and cross-server families. A
 * march is checked against the roads, stored in the map as a walk and completed leg by leg by
 * timers, which go on without a session. The end of the last leg places the hero and emits
 * heroArrived, and listeners decide what happens in the city. Cross-server kinds must be
 * registered through addCrossMap before they are used, because their folder and starting state
 * come from that entry. Requests for the cross family carry no kind, so they act on the last map
 * entered.
 */
#include "realm/features/world/map/maps.h"

#include "engine/codec/json.h"
#include "engine/store/file.h"
#include "game/model/capital_type.h"
#include "game/model/world/world_model.h"
#include "game/net/message/countrytreasure.h"
#include "game/net/message/cross.h"
#include "game/net/message/dynasty.h"
#include "realm/server/battles.h"
#include "realm/server/belongings.h"
#include "realm/server/deeds.h"
#include "realm/server/hero_places.h"
#include "realm/server/heroes.h"
#include "realm/server/leaps.h"
#include "realm/server/phases.h"
#include "realm/server/realm.h"
#include "realm/server/words.h"

namespace realm {
namespace {

using namespace BattleType;
using namespace Cities;
using namespace DynastyCGMessage;
using namespace DynastyGCMessage;
using namespace WorldCGMessage;
using namespace WorldGCMessage;

// Equals 50 pixels per second, so a leg of 100 pixels takes 2,000 ms.
constexpr double SPEED = 0.05;  // map pixels per millisecond
// City ids are XORed with these. Both operands widen to int with their sign, so the negative mask
// works too: 5 is sent as -0x1237, and -0x1237 ^ -0x1234 gives 5 again.
constexpr i16 MASK_A = 0x2B5D, MASK_B = -0x1234;
// Keys in the role's features. Each holds a MapKind as an integer.
constexpr const char *LAST_CROSS_MAP = "crossMap", *IN_VIEW = "mapInView", *EXPECTED = "crossMapExpected",
                     *OFFERED = "crossMapOffered";
constexpr i32 THRONE = 1001;
constexpr i32 RUINS[] = {30, 37, 50};  // one city per country

// Set when the handlers are registered. The march timers need it to find out whether the role has
// a session.
GameServer* theServer = nullptr;

// The table is created on first use, so a feature can register its map whatever the order in which
// the files are initialised.
std::map<MapKind, CrossMap>& crossMaps() {
  static std::map<MapKind, CrossMap> all;
  return all;
}
// Falls back to CrossWorld when nothing has been stored under the key.
MapKind mapUnder(Session& player, const char* key) {
  const Value& kind = player.role().features[key];
  return kind.isNone() ? MapKind::CrossWorld : static_cast<MapKind>(kind.toInt());
}
Text keyOf(MapKind kind) { return "map" + std::to_string(static_cast<int>(kind)); }

// Replaces the whole list, so chests that were opened earlier become visible again.
void layChests(Map& map) {
  map.chests.clear();
  for (const BoxData& box : map.files->boxList)
    map.chests.push_back({.chestID = static_cast<i16>(box.id), .visible = 1});
}

// After the player has opened the chests, new ones appear some hours later.
constexpr i32 CHESTS_REST = 8 * 3600;
// Started by the first chest opened after the previous rest is over; further chests do not prolong
// it. The chests are laid again when the player enters the home map after its end.
Wait& chestsRest(Session& player) { return kept<Wait>(player, "chestsRest"); }

WorldCityInfoData heldBy(i32 cityId, i32 country) {
  return {.cityID = static_cast<i16>(cityId),
          .initCountry = static_cast<i8>(country),
          .country = static_cast<i8>(country),
          .unlocked = 1};
}

// The result contains texts in the player's language, so keepLanguage has to build it again after
// a change of language. The map files must contain Tongguan.
Text towerOf(Session& player, const Map& map) {
  const CityData& pass = *map.files->city(TONGGUAN);
  return writeJson(Value::table(
      {{"towerModel", 1},
       {"towerId", 1},
       {"towerX", pass.x + 190},
       {"towerY", pass.y + 10},
       {"towerCountry", COUNTRY_WEI},
       {"towerAlive", 80},
       {"towerMaxAlive", 100},
       {"towerCD", 0},
       {"towerName", say(player, "Arrow Tower | 箭塔")},
       {"towerDesc", say(player, "Shoots at whoever attacks the pass. | 射击进攻关隘的敌军。")}}));
}

// Builds the state in layers, and later layers overwrite earlier ones: first every city of the
// files, then the cities in the fog, then the cities of the warlords.
Map newHomeMap(Session& player) {
  Map map{.files = readMap(player, "world"), .capitals = {YE, CHENGDU, JIANYE}};
  for (const CityData& city : map.files->cityList)
    map.cities[city.id] = heldBy(city.id, city.intro == "null" ? city.areaId : COUNTRY_MAN);
  // Without map files there are no cities, and the lookups below would have nothing to find. The
  // empty map is still a valid result.
  if (map.cities.empty()) return map;
  for (const FogData& fog : map.files->fogList) {
    map.fogs.push_back({.fogID = static_cast<i16>(fog.id), .fogCityID = static_cast<i16>(fog.city)});
    // The fog's own city and the first of its list start locked in the hands of the Yellow
    // Turbans. The list must not be empty, because front() is taken without a check.
    for (i32 cityId : {fog.city, fog.cities.front()}) {
      map.cities[cityId] = heldBy(cityId, COUNTRY_HUANGJIN);
      map.cities[cityId].unlocked = 0;
    }
  }
  layChests(map);
  // Has to follow the fog loop, so that these cities keep their holder and stay unlocked even if a
  // fog names them.
  map.cities[LUOYANG] = heldBy(LUOYANG, COUNTRY_HUANGJIN);
  map.cities[WAN] = heldBy(WAN, COUNTRY_YUANSHU);
  map.cities[XIANGYANG] = heldBy(XIANGYANG, COUNTRY_LIUBIAO);
  // Provides a battle from the start: a city that is marked as fighting can be watched, and
  // defended if it is the player's own.
  map.cities[JIANGXIA].fighting = 1;

  map.cities[TONGGUAN].extraInfo = towerOf(player, map);
  // The clamp keeps own - 1 within the three entries of RUINS, even for a role whose country is
  // out of range.
  const i32 own = std::clamp<i32>(player.role().info.country, COUNTRY_WEI, COUNTRY_WU);
  // Must be set before the ruins are first read. With 0, ruinsOf would subtract all the time since
  // the epoch, and the ruin would vanish at once.
  map.ruinsSeen = Clock::now();
  // For country 1 this is city 30, taken from country 2.
  map.ruins.push_back(newRuin(RUINS[own - 1], own, attackerOf(own)));
  return map;
}

Ref<RoadManager> filesOf(const Session& player, MapKind kind) {
  return readMap(player, kind == MapKind::Home ? "world" : crossMap(kind).folder);
}

// The lord may have logged in in another language than before.
void keepLanguage(Session& player) {
  // Swaps only the files and the tower text. The cities, marches and chests of a map keep their
  // state, and features that are not maps are skipped.
  const Text language = player.account ? player.account->language : Text();
  if (std::exchange(kept<Text>(player, "mapLanguage"), language) == language) return;
  for (auto& [key, value] : player.role().features) {
    Map* map = value.as<Map>();
    if (!map) continue;
    map->files = filesOf(player, map->kind);
    // An empty home map has no pass to read the tower's position from.
    if (map->kind == MapKind::Home && !map->cities.empty())
      map->cities[TONGGUAN].extraInfo = towerOf(player, *map);
  }
}

Map newMap(Session& player, MapKind kind) {
  if (kind == MapKind::Home) return newHomeMap(player);
  Map map{.kind = kind, .files = filesOf(player, kind)};
  // The map is not yet stored in the features at this point. The begin function must work on the
  // reference it gets, since calling mapOf for the same kind would start building the map again.
  crossMap(kind).begin(player, map);
  return map;
}

List<WorldCityInfoData> infosOf(const Map& map) {
  List<WorldCityInfoData> cities;
  for (const auto& [id, city] : map.cities) cities.push_back(city);
  return cities;
}

// Clears both flags before setting one, so a hero is never moving and idle at the same time. The
// other state bits stay as they are.
void setMoving(Hero& hero, bool isMoving) {
  hero.state &= ~(SOLDIER_STATE_MOVE | SOLDIER_STATE_IDLE);
  hero.state |= isMoving ? SOLDIER_STATE_MOVE : SOLDIER_STATE_IDLE;
}

// Sends the update and pays the silver inside the predicate, because the chest is still in the
// list there. Returning true then removes it, so a chest pays only once.
void openChestsOn(Session& player, Map& map, const Leg& leg) {
  std::erase_if(map.chests, [&](const WorldChestInfoData& chest) {
    const Point box = map.files->box(chest.chestID)->at;
    // Measures the distance to the points of the leg, not to the lines between them. A chest 30 by
    // 30 pixels away (about 42) is opened, one 30 by 40 away (exactly 50) is not.
    if (std::ranges::none_of(leg.points,
                             [=](Point at) { return std::hypot(at.x - box.x, at.y - box.y) < 50; }))
      return false;
    player.send(GC_WORLD_CHEST_UPDATE, {.chestID = chest.chestID, .visible = 0});
    // Starts a rest only if none is running, so the time counts from the first chest opened.
    if (chestsRest(player).isOver(player)) chestsRest(player).set(player, CHESTS_REST);
    giveCurrency(player, CapitalType::SILVER, 2000);
    tell(player, "A chest by the road: 2,000 silver. | 路边拾得宝箱：银币2000");
    return true;
  });
}

// Works without a session, because the heroes continue their march after the player has disconnected.
void reach(Role& role, Map& map, i32 heroID, const Leg& leg, bool isLast) {
  Hero* hero = findHero(role, heroID);
  Session* player = theServer->sessionOf(role);
  // Happens before the check for the hero, so a march whose hero no longer exists is removed as
  // well.
  if (isLast) map.walks.erase(heroID);
  if (!hero) return;
  if (map.kind == MapKind::Home) {
    // The position advances with each leg. A march that is stopped or replaced midway therefore
    // continues from the last city reached.
    hero->cityId = static_cast<i16>(leg.to);
    setMoving(*hero, !isLast);
  } else {
    map.heroCities[heroID] = leg.to;
  }
  // Without a session the hero only changes its place: no chest is opened and heroArrived is not
  // emitted, so no battle starts.
  if (!player) return;
  openChestsOn(*player, map, leg);
  if (!isLast) return map.kind == MapKind::Home ? tellHero(*player, *hero) : void();
  // The hero is placed before the signal, so listeners find it standing in the city with no march
  // left, and may send it back to leg.from.
  placeHero(*player, map, *hero, leg.to);
  heroArrived()(*player, map, *hero, leg.from);
}

// Sets one timer for the next leg. The due time is summed from the start of the march rather than
// from now, so delays of single timers do not add up. With legs of 2,000 and 1,000 ms and one leg
// walked, the next is due at start + 3,000. The walk must exist and have a leg left.
void scheduleLegs(Role& role, Map& map, i32 heroID) {
  Map::Walk& walk = *map.walks.at(heroID);
  walk.endAll();
  const WalkPath legs = map.files->getWalkPath(walk.path);
  i64 due = walk.start;
  for (const Leg& leg : std::span(legs).first(walk.walked + 1)) due += timeFor(leg);
  // An overdue leg gets a delay of 0. The callback refers to the role, the map and the walk, so
  // the map must stay in place during the march; the timer belongs to the walk and ends with it.
  setTimeout(&walk, std::max<i64>(0, due - Clock::millis()), [=, &role, &map, &walk] {
    // Leg and isLast are copied out first. After the last leg reach erases the walk, so nothing of
    // it may be read afterwards.
    const Leg leg = legs[walk.walked++];
    const bool isLast = walk.walked == legs.size();
    reach(role, map, heroID, leg, isLast);
    if (!isLast) scheduleLegs(role, map, heroID);
  });
}

// Moves the stored times into the past by the gained milliseconds, as if that time had passed. A
// leg due in 90 seconds is due in 30 after a gain of 60,000; the walks need new timers for that,
// while closed cities and ruins are worked out when they are next read.
void hurry(Session& player, i64 gained) {
  for (std::size_t kind = 0; kind < MAP_KINDS; ++kind) {
    Map* map = player.role().features[keyOf(static_cast<MapKind>(kind))].as<Map>();
    if (!map) continue;
    map->opensAt -= gained;
    map->ruinsSeen -= gained;
    for (const auto& [heroID, walk] : map->walks) {
      walk->start -= gained;
      scheduleLegs(player.role(), *map, heroID);
    }
  }
}

// A rejected request still calls placeHero. This ends a march in progress and puts the client's
// hero back into the city that the server has on record.
void onMove(Session& player, MapFamily family, i32 heroID, const List<i16>& cities, i16 mask) {
  Map& map = mapOf(player, family);
  Hero* hero = findHero(player.role(), heroID);
  if (!hero) return;
  CityPath path;
  for (i16 city : cities) path.push_back(city ^ mask);
  if (march(player, map, *hero, path)) return reportDeed(player, Deed::MarchOnMap);
  // Automatic battles try again every few seconds.
  if (!(hero->state & (SOLDIER_STATE_AUTO_ATK | SOLDIER_STATE_AUTO_DEF)))
    tell(player, "That hero is busy elsewhere and cannot march now. | 该武将另有要务，现在不能行军");
  placeHero(player, map, *hero, cityOf(map, *hero));
}

// The client encodes each march request with another mask than the previous one.
void onHomeMove(Session& player, i16 mode, i32 heroID, const List<i16>& cities) {
  // The mode selects the mask, and mode 0 means plain ids. The next mode is sent even if the march
  // was refused; after mode 2 it returns to 0.
  onMove(player, MapFamily::Home, heroID, cities, std::array<i16, 3>{0, MASK_A, MASK_B}[mode]);
  player.send(GC_MOVE_MASK,
              {.moveMaskMode = static_cast<i16>((mode + 1) % 3), .moveMaskA = MASK_A, .moveMaskB = MASK_B});
}

// The hero does not stop between two cities, but returns to the last city whose leg was completed.
void onStop(Session& player, MapFamily family, i32 heroID) {
  Map& map = mapOf(player, family);
  if (Hero* hero = findHero(player.role(), heroID)) placeHero(player, map, *hero, cityOf(map, *hero));
}

// Returns the player's city that is nearest to Luoyang.
i32 frontOf(Session& player, const Map& map) {
  // Foreign cities count as infinitely far away. If the player holds no city, all distances are
  // equal and the first city of the files is returned.
  const CityData& middle = *map.files->city(LUOYANG);
  return std::ranges::min(map.files->cityList, {},
                          [&](const CityData& city) {
                            return isOwn(player, map, city.id)
                                       ? std::hypot(city.x - middle.x, city.y - middle.y)
                                       : INFINITY;
                          })
      .id;
}

// Stores the kind before emitting, so that listeners which ask mapInView get the new map.
void tellEntry(Session& player, Map& map) {
  player.role().features[IN_VIEW] = static_cast<i32>(map.kind);
  mapEntered()(player, map);
}

void enterHome(Session& player) {
  Map& map = mapOf(player);
  if (chestsRest(player).isOver(player)) layChests(map);
  for (Hero& hero : player.role().heroes) {
    // Idle heroes may stay in an own city or at ruins. Others are brought back, for example one
    // that reached a foreign city while the player was offline and so never attacked it.
    const bool isBusy = hero.state & (SOLDIER_STATE_MOVE | SOLDIER_STATE_BATTLE);
    if (isBusy || isOwn(player, map, hero.cityId) || ofCity(ruinsOf(player), hero.cityId)) continue;
    hero.cityId = static_cast<i16>(frontOf(player, map));
    tellHero(player, hero);
  }
  player.send(GC_WORLD_CITY_INFO_UPDATE,
              {.cities = infosOf(map), .fogs = map.fogs, .chests = map.chests, .capitals = map.capitals});
  // Sends the whole path and the seconds since the start, from which the client can continue a
  // march in the middle. Time gained through hurry is included, because it moves the start.
  List<HeroMoveInfoData> moves;
  for (const auto& [heroID, walk] : map.walks)
    moves.push_back({.heroID = heroID,
                     .pathes = {walk->path.begin(), walk->path.end()},
                     .movingTimeEllapsed = static_cast<i16>((Clock::millis() - walk->start) / 1000)});
  player.send(GC_WORLD_MOVING_HERO_LIST, {.moves = moves});
  tellRuins(player);
  tellEntry(player, map);
}

// New heroes start in the capital of the player's side; those already on the map keep their city.
// Since placeHero ends marches, entering such a map stops each fighting hero at the last city
// reached.
void placeHeroes(Session& player, Map& map) {
  for (Hero* hero : fightingHeroes(player.role())) {
    map.heroCities.try_emplace(hero->heroID, capitalOf(player, map));
    tellHero(player, *hero);  // the client stores the troops separately for each map
    placeHero(player, map, *hero, cityOf(map, *hero));
  }
}

void enterDynasty(Session& player) {
  // Checked before mapOf, so entering a closed map neither creates it nor moves heroes. The
  // Dynasty entry must be registered with a timeLeft function.
  const i32 left = crossMap(MapKind::Dynasty).timeLeft(player);
  if (left == 0) return player.send(GC_DYNASTY_ATTACK_END, {});
  Map& map = mapOf(player, MapKind::Dynasty);
  placeHeroes(player, map);
  player.send(GC_DYNASTY_CITY_UPDATE,
              {.cities = infosOf(map),
               .activityOpen = 1,
               .roundOpen = 1,
               .mapName = say(player, "Fight for the Throne | 王朝争霸"),
               .mapTime = left,
               .goleCity = THRONE,
               .capitals = map.capitals,
               .extraInfo = writeJson(Value::table({{"bossCityIds", Value::list({THRONE})}}))});
  tellEntry(player, map);
}

}  // namespace

// Adds up the segments between neighbouring points. The points (0,0), (30,40), (30,100) give 50 +
// 60 pixels, about 2,200 ms; a leg with fewer than two points takes no time.
i64 timeFor(const Leg& leg) {
  double length = 0;
  for (std::size_t i = 1; i < leg.points.size(); ++i)
    length += std::hypot(leg.points[i].x - leg.points[i - 1].x, leg.points[i].y - leg.points[i - 1].y);
  return static_cast<i64>(length / SPEED);
}

// Languages other than the zh_ ones use the en_US files. A missing file is read as an empty
// document, so the result may have no cities.
Ref<RoadManager> readMap(const Session& player, const Text& folder) {
  const Text language =
      player.account && player.account->language.starts_with("zh_") ? player.account->language : "en_US";
  auto read = [&](const char* name) {
    const File file =
        File::application().resolve("media/" + language + "/config/" + folder + "/" + name + ".xml");
    const std::optional<Bytes> bytes = file.exists() ? file.readAll() : std::nullopt;
    return bytes ? Xml::parse(textOf(*bytes)) : Xml();
  };
  auto roads = make<RoadManager>();
  roads->initRoadData({.city = read("city"), .road = read("road"), .box = read("box"), .fog = read("fog")});
  return roads;
}

// The language is checked first, so that a stored map is returned with the right files. The
// reference into the features is held while newMap runs, so adding other features must not
// invalidate it.
Map& mapOf(Session& player, MapKind kind) {
  keepLanguage(player);
  Value& kept = player.role().features[keyOf(kind)];
  if (!kept.as<Map>()) kept = Value::box(newMap(player, kind));
  return *kept.as<Map>();
}

Map& mapOf(Session& player, MapFamily family) {
  if (family == MapFamily::Cross) return mapOf(player, mapUnder(player, LAST_CROSS_MAP));
  return mapOf(player, family == MapFamily::Home ? MapKind::Home : MapKind::Dynasty);
}

MapKind mapInView(Session& player) { return static_cast<MapKind>(player.role().features[IN_VIEW].toInt()); }

// A side set on the map takes precedence over the player's country. Without one, an out-of-range
// country is moved to the nearest of the three.
i32 sideOf(const Session& player, const Map& map) {
  return map.side ? map.side : std::clamp<i32>(player.role().info.country, COUNTRY_WEI, COUNTRY_WU);
}

// A city that is not on the map counts as foreign instead of causing an exception.
bool isOwn(const Session& player, const Map& map, i32 cityId) {
  return map.cities.contains(cityId) && map.cities.at(cityId).country == sideOf(player, map);
}

List<i32> citiesOf(const Map& map, i32 country) {
  List<i32> held;
  for (const auto& [cityId, city] : map.cities)
    if (city.country == country) held.push_back(cityId);
  return held;
}

// Goes round in a circle: 1 is attacked by 2, 2 by 3, and 3 by 1.
i32 attackerOf(i32 country) { return country % 3 + 1; }

// Compares the initial country, so a capital still belongs to its side after its holder has
// changed. Falls back to the first capital, and throws if the map has none.
i32 capitalOf(Session& player, const Map& map) {
  const auto own = std::ranges::find_if(
      map.capitals, [&](i32 capital) { return map.cities.at(capital).initCountry == sideOf(player, map); });
  return own == map.capitals.end() ? map.capitals.at(0) : *own;
}

// The capitals are assigned in a second pass, so that a capital next to another camp keeps its own
// country. A city between two camps goes to the one named later. Capitals are appended, so the
// list has to be empty before.
void settleCamps(Map& map, std::initializer_list<Camp> capitals) {
  for (const CityData& city : map.files->cityList) map.cities[city.id] = heldBy(city.id, COUNTRY_YI);
  for (const Camp& camp : capitals) {
    map.capitals.push_back(camp.cityId);
    for (i32 near : map.files->neighbours(camp.cityId)) map.cities[near] = heldBy(near, camp.country);
  }
  for (const Camp& camp : capitals) map.cities[camp.cityId] = heldBy(camp.cityId, camp.country);
}

void addCrossMap(MapKind kind, const CrossMap& map) { crossMaps()[kind] = map; }
const CrossMap& crossMap(MapKind kind) { return crossMaps().at(kind); }

// The map counts as shut while a city with a precondition is locked. The remaining time never goes
// below 0 and is cut to whole seconds: 90,500 ms are sent as 90.
void tellCrossCities(Session& player, const Map& map) {
  const bool isShut = std::ranges::any_of(map.files->cityList, [&](const CityData& city) {
    return city.precondition && map.cities.at(city.id).unlocked == 0;
  });
  const i64 opensIn = isShut ? std::max<i64>(0, map.opensAt - Clock::now()) : 0;
  player.send(CrossGCMessage::GC_CROSS_CITY_UPDATE,
              {.cities = infosOf(map),
               .capitals = map.capitals,
               .precondition = !isShut,
               .preconditionTime = static_cast<i32>(opensIn / 1000),
               .extraInfo = writeJson(Value::table({{"country", sideOf(player, map)}}))});
}

// The kind is stored first, because later move, stop and battle requests of the cross family find
// their map through it.
void enterCrossMap(Session& player, MapKind kind) {
  player.role().features[LAST_CROSS_MAP] = static_cast<i32>(kind);
  Map& map = mapOf(player, kind);
  placeHeroes(player, map);
  tellCrossCities(player, map);
  tellEntry(player, map);
}

// Does nothing if the player has never used the map. It is reset in place rather than replaced,
// since battles and timers may hold references to it.
void renewCrossMap(Session& player, MapKind kind) {
  Map* map = player.role().features[keyOf(kind)].as<Map>();
  if (!map) return;
  // Must come before the clearing, so that listeners still see the final holders of the cities.
  mapEnds()(player, *map);
  map->cities.clear();
  map->capitals.clear();
  map->walks.clear();
  map->heroCities.clear();
  map->stratagems.clear();
  crossMap(kind).begin(player, *map);
  if (mapInView(player) == kind && map->family() == MapFamily::Cross) enterCrossMap(player, kind);
}

// Without a kind, the expectation returns to the offered map. If none was offered either, the
// entry request leads to CrossWorld.
void expectCrossMap(Session& player, std::optional<MapKind> kind) {
  auto& features = player.role().features;
  features[EXPECTED] = kind ? Value(static_cast<i32>(*kind)) : features[OFFERED];
}

void offerCrossMap(Session& player, MapKind kind) {
  player.role().features[OFFERED] = static_cast<i32>(kind);
  expectCrossMap(player);
}

// One flag per city in ascending order of id. Reading the situation creates the map if the player
// has none of this kind yet.
Text situationOf(Session& player, MapKind kind) {
  Text situation;
  for (const auto& [id, city] : mapOf(player, kind).cities)
    situation += CapitalType::getCountryFlag(city.country);
  return situation;
}

void tellCity(Session& player, const Map& map, i32 cityId) {
  const WorldCityInfoData& city = map.cities.at(cityId);
  switch (map.family()) {
    case MapFamily::Cross: return player.send(CrossGCMessage::GC_CROSS_WORLD_CITY_UPDATE, {.cityInfo = city});
    case MapFamily::Dynasty: return player.send(GC_DYNASTY_WORLD_CITY_UPDATE, {.cityInfo = city});
    default: return player.send(GC_WORLD_CITY_UPDATE, {.cityInfo = city});
  }
}

// The time left is in seconds. Two of the five conquests are already used; conquer adds the
// player's own, which makes three.
ConquerCityInfoOfMsgData newRuin(i32 cityId, i32 country, i32 former) {
  return {.cityId = cityId,
          .leftTime = 3600,
          .conquerMax = 5,
          .conquerCount = 2,
          .bootyLeft = 3,
          .country = static_cast<i8>(country),
          .preCountry = static_cast<i8>(former)};
}

// Brings the ruins up to date on each call. Only whole seconds are booked: after 2,700 ms the
// ruins lose 2 seconds, ruinsSeen advances by 2,000, and the other 700 ms count next time.
// Otherwise frequent calls would slow the countdown.
List<ConquerCityInfoOfMsgData>& ruinsOf(Session& player) {
  Map& map = mapOf(player);
  const i64 passed = (Clock::now() - map.ruinsSeen) / 1000;
  map.ruinsSeen += passed * 1000;
  for (ConquerCityInfoOfMsgData& ruin : map.ruins) ruin.leftTime -= static_cast<i32>(passed);
  std::erase_if(map.ruins, [](const ConquerCityInfoOfMsgData& ruin) { return ruin.leftTime <= 0; });
  return map.ruins;
}

void tellRuins(Session& player) {
  player.send(ConquercityGCMessage::GC_CONQUER_CITY_STATE, {.cities = ruinsOf(player)});
}

i32 cityOf(const Map& map, const Hero& hero) {
  auto away = map.heroCities.find(hero.heroID);
  return away == map.heroCities.end() ? hero.cityId : away->second;
}

// Erases the walk first, so that no pending leg can move the hero afterwards. Does not emit
// heroArrived; callers that want the arrival handled emit it themselves.
void placeHero(Session& player, Map& map, Hero& hero, i32 cityId) {
  map.walks.erase(hero.heroID);
  if (map.kind != MapKind::Home) {
    map.heroCities[hero.heroID] = cityId;
    const auto there = static_cast<i16>(cityId);
    if (map.kind == MapKind::Dynasty)
      return player.send(GC_DYNASTY_STOP_MOVE, {.heroID = hero.heroID, .cityID = there});
    return player.send(CrossGCMessage::GC_CROSS_STOP_MOVE, {.heroID = hero.heroID, .cityID = there});
  }
  hero.cityId = static_cast<i16>(cityId);
  if (hero.state & SOLDIER_STATE_MOVE) setMoving(hero, false);
  player.send(GC_STOP_MOVE, {.heroID = hero.heroID, .cityID = hero.cityId});
  tellHero(player, hero);
}

bool march(Session& player, Map& map, Hero& hero, const CityPath& path) {
  const WalkPath legs = map.files->getWalkPath(path);
  // A path of four cities needs three legs, so a smaller number means that the path leaves the
  // roads. The empty check comes first, which also ensures that path.front() exists.
  if (legs.empty() || legs.size() + 1 != path.size() || path.front() != cityOf(map, hero)) return false;
  if (hero.state & (SOLDIER_STATE_BATTLE | SOLDIER_STATE_SLAVE) || isAway(player, hero.heroID)) return false;
  // Replaces a march in progress; the old walk takes its timers with it. Path and start must be
  // set before scheduleLegs, which computes the due time from them.
  const Ref<Map::Walk> walk = map.walks[hero.heroID] = make<Map::Walk>();
  walk->path = path;
  walk->start = Clock::millis();
  scheduleLegs(player.role(), map, hero.heroID);
  if (map.kind == MapKind::Home) {
    setMoving(hero, true);
    tellHero(player, hero);
  }
  return true;
}

// Like the signals below, created on first use, so listeners can be added in any order.
Signal<Session&, Map&, Hero&, i32>& heroArrived() {
  static Signal<Session&, Map&, Hero&, i32> signal;
  return signal;
}

Signal<Session&, Map&, i32>& cityTaken() {
  static Signal<Session&, Map&, i32> signal;
  return signal;
}

Signal<Session&>& homeMapOpened() {
  static Signal<Session&> signal;
  return signal;
}

Signal<Session&, Map&>& mapEntered() {
  static Signal<Session&, Map&> signal;
  return signal;
}

Signal<Session&, Map&>& mapEnds() {
  static Signal<Session&, Map&> signal;
  return signal;
}

ANSWERS {
  using Cities = const List<i16>&;
  theServer = &server;
  cityAbroad = [](Session& player, const Hero& hero, MapFamily world) {
    // Looks into the features directly instead of calling mapOf, so that a mere query does not
    // create a map. Returns 0 when the hero has no place on it.
    const MapKind kind = world == MapFamily::Cross ? mapUnder(player, LAST_CROSS_MAP) : MapKind::Dynasty;
    const Map* map = player.role().features[keyOf(kind)].as<Map>();
    return map && map->heroCities.contains(hero.heroID) ? cityOf(*map, hero) : 0;
  };
  clientLeapt().add(&server, hurry);
  server.left.add(&server, [](Session& player) {
    // No map is in view any more, but the maps and their marches stay in the role.
    if (player.isInGame()) player.role().features.erase(IN_VIEW);
  });
  server.on(CG_ENTER_WORLD, enterHome);
  server.on(CG_REQUEST_MOVE,
            [](Session& player, i32 heroID, i16, Cities path) { onHomeMove(player, 0, heroID, path); });
  server.on(CG_REQUEST_MOVE_ONE,
            [](Session& player, i32 heroID, i16, Cities path) { onHomeMove(player, 1, heroID, path); });
  server.on(CG_REQUEST_MOVE_TWO,
            [](Session& player, i32 heroID, i16, Cities path) { onHomeMove(player, 2, heroID, path); });
  server.on(CG_STOP_MOVE, [](Session& player, i32 heroID) { onStop(player, MapFamily::Home, heroID); });
  // The client sends this request when the home map opens.
  server.on(CountrytreasureCGMessage::CG_COUNTRY_TREASURE_CITIES, [](Session& player) {
    // Only the view changes here. The cities are not sent again and mapEntered is not emitted,
    // unlike in enterHome.
    player.role().features[IN_VIEW] = static_cast<i32>(MapKind::Home);
    homeMapOpened()(player);
  });

  server.on(CG_ENTER_DYNASTY_MAP, enterDynasty);
  server.on(CG_DYNASTY_REQUEST_MOVE, [](Session& player, i32 heroID, i16, Cities path) {
    onMove(player, MapFamily::Dynasty, heroID, path, 0);
  });
  server.on(CG_DYNASTY_STOP_MOVE,
            [](Session& player, i32 heroID) { onStop(player, MapFamily::Dynasty, heroID); });

  server.on(CrossCGMessage::CG_ENTER_CROSS_MAP,
            [](Session& player) { enterCrossMap(player, mapUnder(player, EXPECTED)); });
  server.on(CrossCGMessage::CG_CROSS_REQUEST_MOVE, [](Session& player, i32 heroID, i16, Cities path) {
    onMove(player, MapFamily::Cross, heroID, path, 0);
  });
  server.on(CrossCGMessage::CG_CROSS_STOP_MOVE,
            [](Session& player, i32 heroID) { onStop(player, MapFamily::Cross, heroID); });
}

}  // namespace realm
