// Battles for cities. A hero who reaches a city of another country attacks it. A hero who reaches an own city
// under attack defends it. Each victory against a city in the fog clears a part of the fog.
#include "game/model/capital_type.h"
#include "game/net/message/cross.h"
#include "game/net/message/dynasty.h"
#include "realm/features/world/map/maps.h"
#include "realm/server/battles.h"
#include "realm/server/belongings.h"
#include "realm/server/deeds.h"
#include "realm/server/realm.h"
#include "realm/server/words.h"

namespace realm {
namespace {

using namespace BattleType;

// Two victories clear a fog: 0, 50, 100.
constexpr i16 FOG_STEP = 50;  // percent per victory

// The number of fighters comes from garrisonOf, so it lies between 1 and 4.
List<Fighter> guards(Session& player, const Text& owner, i32 country) {
  return anyTroop(player, garrisonOf(player), withinReach(player, 30), owner, country);
}
bool isCapital(const Map& map, i32 cityId) { return std::ranges::count(map.capitals, cityId) > 0; }
// Judged by the present holder, not by the initial country.
bool isTribe(const Map& map, i32 cityId) { return map.cities.at(cityId).country == COUNTRY_MAN; }
// Capitals can be attacked only by the far army, and do not fall in a single battle. Tribes can be attacked
// only while they are at war.
bool canBeAttacked(const Map& map, i32 cityId) {
  // The tribe rule comes first, so a tribe at peace cannot be attacked on any map.
  if (isTribe(map, cityId)) return map.cities.at(cityId).fighting != 0;
  return !isCapital(map, cityId) || map.kind == MapKind::FarArmy;
}
// Terrain values above TERRAIN_FOREST are fought as a city.
i32 terrainOf(const CityData& city) { return city.terrain <= TERRAIN_FOREST ? city.terrain : TERRAIN_CITY; }

// Military orders are given only for attacks on the home map; the silver is the same everywhere.
List<BonusInfoData> spoilsOf(const Map& map, bool isDefence) {
  List<BonusInfoData> spoils{{CapitalType::SILVER, 3000}};
  if (map.kind == MapKind::Home && !isDefence) spoils.push_back({CapitalType::MILITARY_ORDER, 20});
  return spoils;
}

// Returns the battle for a city: the defence of an own city, or the attack on a foreign one.
Battle siegeOf(Session& player, const Map& map, i32 cityId) {
  // Indexed by the number of the map's family, so the order must match that of MapFamily.
  constexpr i32 TYPES[] = {BATTLE_TYPE_COUNTRY, BATTLE_TYPE_CROSS, BATTLE_TYPE_DYNASTY};
  const i32 own = sideOf(player, map);
  // Decides both sides of the battle. In a defence, the enemies come from the country that
  // attackerOf names and the garrison helps the player; in an attack, the enemies belong to the
  // city's holder and there are no allies.
  const bool isDefence = isOwn(player, map, cityId);
  const Text garrison = say(player, "Garrison | 守军"), vanguard = say(player, "Vanguard | 先锋");
  return {.type = TYPES[static_cast<std::size_t>(map.family())],
          .name = map.nameOf(cityId),
          .terrain = terrainOf(*map.files->city(cityId)),
          .enemies = isDefence ? guards(player, vanguard, attackerOf(own))
                               : guards(player, garrison, map.cities.at(cityId).country),
          .allies = isDefence ? guards(player, garrison, own) : List<Fighter>(),
          .playerDefends = isDefence,
          .cityId = cityId,
          .map = map.kind,
          .rewards = spoilsOf(map, isDefence)};
}

// Applies the result to the city, informs the player and then moves the heroes. The flags are
// computed before the holder changes, because isOwn and isTribe read that field. isHeld means that
// the city belongs to the player afterwards: a beaten tribe or a stormed capital is a victory
// without being held.
void endSiege(Session& player, Map& map, i32 cityId, i32 fromCityId, const Outcome& outcome) {
  WorldCityInfoData& city = map.cities.at(cityId);
  const i32 own = sideOf(player, map);
  const bool isDefence = isOwn(player, map, cityId);
  const bool isAgainstTribe = isTribe(map, cityId);
  const bool isHeld = outcome.isVictory && !isAgainstTribe && (isDefence || !isCapital(map, cityId));
  // A tribe stays at war, so it can be attacked again.
  if (!isAgainstTribe) city.fighting = 0;
  // A lost defence gives the city to the attacker. After a failed attack, or a victory over a
  // capital or tribe, the holder stays the same.
  if (isHeld || isDefence) city.country = static_cast<i8>(isHeld ? own : attackerOf(own));
  tellCity(player, map, cityId);
  // The last condition leaves out victories in which the city is not held; the third text would
  // wrongly report a defeat for them.
  if (!outcome.isWatched && !outcome.heroes.empty() && isHeld == outcome.isVictory)
    tell(player,
         isHeld && isDefence ? say(player, "Your heroes have held {0}. | 我军已守住{0}", map.nameOf(cityId))
         : isHeld
             ? say(player, "Your heroes have taken {0}. | 我军已攻占{0}", map.nameOf(cityId))
             : say(player, "Your heroes were beaten at {0} and are back in {1}. | 我军在{0}战败，已退回{1}",
                   map.nameOf(cityId), map.nameOf(fromCityId)));
  if (!outcome.isWatched) tellRewards(player, outcome.rewards);
  // Tests the victory rather than isHeld, so that storming a capital counts too.
  if (outcome.isVictory && !isDefence && !isAgainstTribe) {
    reportDeed(player, Deed::TakeCity);
    cityTaken()(player, map, cityId);
  }
  // Affects all fighting heroes that stand in the city, not just those of this battle. If the city
  // is not held they go back to fromCityId, even after a victory over a tribe. Heroes on a march
  // are left alone.
  for (Hero* hero : fightingHeroes(player.role()))
    if (cityOf(map, *hero) == cityId && !map.walks.contains(hero->heroID))
      placeHero(player, map, *hero, isHeld ? cityId : fromCityId);
}

// A conquered city leaves ruins, and the player's country shares the loot.
void conquer(Session& player, const Map& map, i32 cityId, i8 holder) {
  constexpr i32 SPOILS = 2000;
  giveCurrency(player, CapitalType::SILVER, SPOILS);
  player.send(ConquercityGCMessage::GC_CONQUER_SUCCESS,
              {.isConquer = 1, .prizeInfo = say(player, "{0} silver | 银币{0}", SPOILS)});
  // An older ruin of the same city is removed first, so that a city has one entry with a fresh
  // hour.
  auto& ruins = ruinsOf(player);
  std::erase_if(ruins, [=](const ConquerCityInfoOfMsgData& ruin) { return ruin.cityId == cityId; });
  ruins.push_back(newRuin(cityId, sideOf(player, map), holder));
  ++ruins.back().conquerCount;  // counts the player
  tellRuins(player);
}

// Handles an arrival: the hero defends, joins a battle, starts one, or is sent back to the
// previous city. The hero already stands in the city when this runs.
void besiege(Session& player, Map& map, Hero& hero, i32 fromCityId) {
  const i32 cityId = cityOf(map, hero);
  WorldCityInfoData& city = map.cities.at(cityId);
  // An own city at peace needs no battle, so the hero simply stays.
  if (isOwn(player, map, cityId) && !city.fighting) return;
  // The hero may have joined a battle on another map during the march.
  if (hero.state & SOLDIER_STATE_BATTLE) return placeHero(player, map, hero, fromCityId);
  if (dataOf(player, hero)->hp == 0) {
    tell(player, "{0} has no troops and is back in {1}. | {0}没有兵力，已退回{1}",
         say(player, findFigure(hero.heroID)->name), map.nameOf(fromCityId));
    return placeHero(player, map, hero, fromCityId);
  }
  // Tried before the attack rules, so a second hero joins the battle that the first one opened
  // instead of starting another.
  if (joinBattleAt(player, map.kind, cityId, {hero.uuid})) return;
  if (!canBeAttacked(map, cityId)) {
    tell(player, "{0} cannot be attacked now. | 现在不能进攻{0}", map.nameOf(cityId));
    return placeHero(player, map, hero, fromCityId);
  }
  // Marked before the battle starts, so that the client shows the fighting and watch accepts the
  // city. endSiege clears the mark, except for tribes.
  city.fighting = 1;
  tellCity(player, map, cityId);
  Battle battle = siegeOf(player, map, cityId);
  // Refers to the map itself, which therefore has to outlive the battle. The ids are copied,
  // because this function has long returned by then.
  battle.onEnd = [=, &map](Session& lord, const Outcome& outcome) {
    endSiege(lord, map, cityId, fromCityId, outcome);
  };
  // Loot and ruins exist only for attacks on ordinary cities of the home map. The holder is copied
  // now, since the city may have changed hands when the callback runs.
  if (map.kind == MapKind::Home && !battle.playerDefends && !isTribe(map, cityId))
    battle.onConquest = [=, &map, holder = city.country](Session& lord) {
      conquer(lord, map, cityId, holder);
    };
  startBattle(player, std::move(battle), {hero.uuid}, false);
}

// Moves heroes quickly to a neighbouring city. Heroes that wait in a battle's queue leave it first.
void rush(Session& player, MapFamily family, i32 fromCityId, const List<Long>& heroes, i32 toCityId) {
  // Only a direct neighbour is accepted, so no path or walk is needed.
  Map& map = mapOf(player, family);
  if (std::ranges::count(map.files->neighbours(fromCityId), toCityId) == 0) return;
  // Must precede the loop, which skips heroes that are still marked as being in a battle.
  withdrawFromBattle(player, heroes);
  for (Hero* hero : fightingHeroes(player.role())) {
    // The client's list is not enough: a hero must also stand in the city that the request names
    // as the start.
    const bool isSent = std::ranges::count(heroes, hero->uuid) > 0 && cityOf(map, *hero) == fromCityId;
    if (!isSent || hero->state & SOLDIER_STATE_BATTLE || isAway(player, hero->heroID)) continue;
    placeHero(player, map, *hero, toCityId);
    // placeHero does not announce the arrival. The signal makes besiege treat it like the end of a
    // march, so the first hero may open a battle and the following ones can join it.
    heroArrived()(player, map, *hero, fromCityId);
  }
}

// Assault and retreat share this handler, because only the two cities tell them apart.
auto rushOn(MapFamily family) {
  return [=](Session& player, i32 from, const List<Long>& heroes, i32 to) {
    rush(player, family, from, heroes, to);
  };
}

// Shows the battle at a city. A battle between other players is created when the player opens it.
void watch(Session& player, MapFamily family, i32 cityId) {
  // Shows a running battle if there is one. Otherwise a battle is created only for a city that is
  // marked as fighting.
  Map& map = mapOf(player, family);
  if (watchBattleAt(player, map.kind, cityId) || !map.cities.contains(cityId)) return;
  if (!map.cities.at(cityId).fighting) return tell(player, "There is no fighting there. | 此城没有战斗");
  Battle battle = siegeOf(player, map, cityId);
  // The player sends no heroes to an attack that is merely watched, so troops of the player's side
  // take their place.
  if (!battle.playerDefends)
    battle.allies = guards(player, say(player, "Vanguard | 先锋"), sideOf(player, map));
  // Watching earns no spoils.
  battle.rewards.clear();
  battle.onEnd = [=, &map](Session& lord, const Outcome& outcome) {
    // No hero marched here, so there is no previous city; after a defeat, heroes in the city go
    // back to the capital.
    endSiege(lord, map, cityId, capitalOf(lord, map), outcome);
  };
  List<Long> defenders;
  for (const Hero* hero : fightingHeroes(player.role())) {
    const bool isFree = !map.walks.contains(hero->heroID) && !(hero->state & SOLDIER_STATE_BATTLE) &&
                        !isAway(player, hero->heroID);
    // In a defence, free heroes already in the city take part. Those on a march, in a battle or
    // away are left out.
    if (battle.playerDefends && isFree && cityOf(map, *hero) == cityId) defenders.push_back(hero->uuid);
  }
  startBattle(player, std::move(battle), defenders);
}

void explore(Session& player, i32 fogID) {
  Map& map = mapOf(player);
  // The fog must exist on the map, since the result of the search is used without a check.
  // offerFogBattle looks up the id in the map files before it offers the battle.
  WorldFogInfoData& fog = *std::ranges::find(map.fogs, fogID, &WorldFogInfoData::fogID);
  fog.percentage = std::min<i16>(100, fog.percentage + FOG_STEP);
  fog.unlocked = fog.percentage == 100;
  player.send(WorldGCMessage::GC_WORLD_FOG_UPDATE,
              {.fogID = fog.fogID, .unlocked = fog.unlocked, .percentage = fog.percentage});
  // A partly cleared fog opens nothing. Its cities are unlocked together at 100 percent.
  if (!fog.unlocked) return;
  map.cities.at(fog.fogCityID).unlocked = 1;
  for (i32 cityId : map.files->fog(fogID)->cities) map.cities.at(cityId).unlocked = 1;
}

// An unknown id is ignored. The callback keeps only the id, and explore looks up the map again
// after the battle.
void offerFogBattle(Session& player, i16 fogID) {
  const Map& map = mapOf(player);
  const FogData* fog = map.files->fog(fogID);
  if (!fog) return;
  offerBattle(player, {.type = BATTLE_TYPE_FOG,
                       .name = map.nameOf(fog->city),
                       .terrain = terrainOf(*map.files->city(fog->city)),
                       .description = say(player,
                                          "Rebels hide in the fog. Drive them out to see the land. | "
                                          "黄巾藏于迷雾之中，击败他们以探明此地。"),
                       .enemies = guards(player, say(player, "Yellow Turbans | 黄巾军"), COUNTRY_HUANGJIN),
                       .rewards = {{CapitalType::FOOD, 2000}},
                       .onEnd = [=](Session& lord, const Outcome& outcome) {
                         if (outcome.isVictory) explore(lord, fogID);
                       }});
}

}  // namespace

// The division drops the remainder: 12 gives 2, while 3 gives 0 and is raised to 1. From 20 on the
// result stays at 4.
i32 garrisonOf(Session& player) { return std::clamp(withinReach(player, 30) / 5, 1, 4); }

// Searches breadth first from the first fighting hero's city, or from the capital if there is
// none. Nearest therefore means the fewest roads, not the shortest distance. Only own cities are
// passed through, and locked ones are skipped.
i32 nextConquest(Session& player) {
  const Map& map = mapOf(player);
  const List<Hero*> heroes = fightingHeroes(player.role());
  List<i32> way{heroes.empty() ? capitalOf(player, map) : i32{heroes.front()->cityId}};
  // The list is both the queue and the record of visited cities. It grows during the loop, so it
  // is read by index; iterators could become invalid.
  for (std::size_t i = 0; i < way.size(); ++i)
    for (i32 next : map.files->neighbours(way[i])) {
      if (std::ranges::count(way, next) > 0 || map.cities.at(next).unlocked == 0) continue;
      if (isOwn(player, map, next))
        way.push_back(next);
      else if (canBeAttacked(map, next) && !isTribe(map, next) &&
               next != Cities::LUOYANG)  // reserved for the contest against the warlord
        return next;
    }
  return 0;
}

// The arrival listener serves all map families, so marches and rushes lead to the same siege
// rules.
ANSWERS {
  heroArrived().add(
      &server, [](Session& player, Map& map, Hero& hero, i32 from) { besiege(player, map, hero, from); });
  server.on(WorldCGMessage::CG_VIEW_WORLD_BATTLE,
            [](Session& player, i16 cityId) { watch(player, MapFamily::Home, cityId); });
  server.on(DynastyCGMessage::CG_DYNASTY_VIEW_WORLD_BATTLE,
            [](Session& player, i16 cityId) { watch(player, MapFamily::Dynasty, cityId); });
  server.on(BattleCGMessage::CG_AFFIRM_ASSAULT_BATTLE_V2, rushOn(MapFamily::Home));
  server.on(BattleCGMessage::CG_AFFIRM_RETREAT_BATTLE_V2, rushOn(MapFamily::Home));
  server.on(DynastyCGMessage::CG_DYNASTY_AFFIRM_ASSAULT_BATTLE_V2, rushOn(MapFamily::Dynasty));
  server.on(DynastyCGMessage::CG_DYNASTY_AFFIRM_RETREAT_BATTLE_V2, rushOn(MapFamily::Dynasty));
  using namespace CrossCGMessage;
  server.on(CG_CROSS_VIEW_WORLD_BATTLE,
            [](Session& player, i16 cityId) { watch(player, MapFamily::Cross, cityId); });
  server.on(CG_CROSS_AFFIRM_ASSAULT_BATTLE_V2, rushOn(MapFamily::Cross));
  server.on(CG_CROSS_AFFIRM_RETREAT_BATTLE_V2, rushOn(MapFamily::Cross));
  server.on(WorldCGMessage::CG_REQUEST_FOG_BATTLE_INFO, offerFogBattle);
}

}  // namespace realm
