// A hero who reaches the city of another country fights for it, and the fog lifts with the battles for it.
#include "game/model/capital_type.h"
#include "practice/features/quests/quest/deeds.h"
#include "practice/features/world/map/maps.h"
#include "practice/server/battles.h"
#include "practice/server/belongings.h"
#include "practice/server/realm.h"
#include "practice/server/words.h"

namespace practice {
namespace {

using namespace BattleType;

// City garrisons and the rebels in the fog are both made from these two numbers, so a change here
// alters both kinds of battle.
constexpr i32 GUARDS = 2, GUARD_LEVEL = 30;
// Two victories lift a fog that starts at 0: 50, then 100.
constexpr i16 FOG_STEP = 50;  // percent for each victory

i32 terrainOf(const CityData& city) { return city.terrain <= TERRAIN_FOREST ? city.terrain : TERRAIN_CITY; }

// Clears the fighting mark that besiege() set. The new country is written before tellCity(), so
// one message carries both the end of the fight and the new owner.
void endSiege(Session& player, Map& map, i32 cityId, i32 fromCityId, const Outcome& outcome) {
  WorldCityInfoData& city = map.cities.at(cityId);
  city.fighting = 0;
  if (outcome.isVictory) city.country = static_cast<i8>(player.role().info.country);
  tellCity(player, map, cityId);
  if (outcome.isVictory) return reportDeed(player, Deed::TakeCity);
  // After a lost battle the fighting heroes who stand in this city go back together to the city
  // that the first attacker came from, those who joined him included.
  for (Hero* hero : fightingHeroes(player.role()))
    if (cityOf(map, *hero) == cityId) placeHero(player, map, *hero, fromCityId);
}

void besiege(Session& player, Map& map, Hero& hero, i32 fromCityId) {
  const i32 cityId = cityOf(map, hero);
  WorldCityInfoData& city = map.cities.at(cityId);
  // The order matters: a lord's own city needs no battle, and a hero who could join one that is
  // already going on must not start a second.
  if (city.country == player.role().info.country || joinBattleAt(player, cityId, {hero.uuid})) return;
  if (std::ranges::count(map.capitals, cityId) > 0 || city.country == COUNTRY_MAN) {
    tell(player, say(player, "{0} cannot be attacked now. | 现在不能进攻{0}", map.nameOf(cityId)));
    return placeHero(player, map, hero, fromCityId);
  }
  // The mark goes out before the battle starts; endSiege() takes it back.
  city.fighting = 1;
  tellCity(player, map, cityId);
  // The ids are copied into onEnd, but the map is held by reference and has to stay in place until
  // the battle ends.
  startBattle(player,
              {.type = map.family == MapFamily::Home ? BATTLE_TYPE_COUNTRY : BATTLE_TYPE_DYNASTY,
               .name = map.nameOf(cityId),
               .terrain = terrainOf(*map.files->city(cityId)),
               .enemies = anyTroop(GUARDS, GUARD_LEVEL, say(player, "Garrison | 守军"), city.country),
               .cityId = cityId,
               .rewards = {{CapitalType::SILVER, 3000}},
               .onEnd = [=, &map](Session& lord, const Outcome& outcome) { endSiege(lord, map, cityId, fromCityId, outcome); }},
              {hero.uuid}, false);
}

void explore(Session& player, i32 fogID) {
  Map& map = mapOf(player);
  WorldFogInfoData& fog = *std::ranges::find(map.fogs, fogID, &WorldFogInfoData::fogID);
  // The cap makes the test for exactly 100 work: from 75 the sum would be 125, and the fog would
  // stay locked.
  fog.percentage = std::min<i16>(100, fog.percentage + FOG_STEP);
  fog.unlocked = fog.percentage == 100;
  player.send(WorldGCMessage::GC_WORLD_FOG_UPDATE, {.fogID = fog.fogID, .unlocked = fog.unlocked, .percentage = fog.percentage});
  if (!fog.unlocked) return;
  // The fog's own city is kept apart from the list in the map's files, so both are unlocked.
  map.cities.at(fog.fogCityID).unlocked = 1;
  for (i32 cityId : map.files->fog(fogID)->cities) map.cities.at(cityId).unlocked = 1;
}

// An id that the files do not have gets no offer.
void offerFogBattle(Session& player, i16 fogID) {
  const Map& map = mapOf(player);
  const FogData* fog = map.files->fog(fogID);
  if (!fog) return;
  offerBattle(player, {.type = BATTLE_TYPE_FOG,
                       .name = map.nameOf(fog->city),
                       .terrain = terrainOf(*map.files->city(fog->city)),
                       .description = say(player, "Rebels hide in the fog. Drive them out to see the land. | 黄巾藏于迷雾之中，击败他们以探明此地。"),
                       .enemies = anyTroop(GUARDS, GUARD_LEVEL, say(player, "Yellow Turbans | 黄巾军"), COUNTRY_HUANGJIN),
                       .rewards = {{CapitalType::FOOD, 2000}},
                       .onEnd = [=](Session& lord, const Outcome& outcome) {
                         // A defeat leaves the percentage as it was. The callback keeps just the
                         // id, and explore() looks the map up again.
                         if (outcome.isVictory) explore(lord, fogID);
                       }});
}

}  // namespace

ANSWERS {
  heroArrived().add(&server, [](Session& player, Map& map, Hero& hero, i32 from) { besiege(player, map, hero, from); });
  server.on(WorldCGMessage::CG_REQUEST_FOG_BATTLE_INFO, offerFogBattle);
}

}  // namespace practice
