/*
 * Decides which neighbours of a city its fighting heroes may rush into or retreat to, and which
 * heroes may leave a battle or gather. rushTargets() and retreatTargets() share one walk over the
 * roads and differ in the test they hand to it. No result is kept, so callers must ask again once
 * the models change.
 */
#include "game/module/world/march/march_rules.h"

#include "game/model/game_func_model_locator.h"
#include "game/model/player_model_locator.h"
#include "game/model/world/cross_models.h"
#include "game/net/message/hero_data.h"
#include "game/service/battle_manager.h"
#include "game/service/battle_type_manager.h"

namespace game {
namespace {

using namespace BattleType;

i32 ownCountry() { return player().astarCountry(); }
bool isInFarArmy(const WorldModel& map) {
  return CrossWorldFarArmyModelLocator::instance().checkIsCrossFarArmyState(map);
}

bool canRushInto(const WorldModel& map, const WorldCityInfoData& city) {
  if (map.getRainStateById(city.cityID) || map.getWorldBossState(city.cityID)) return false;
  const bool isOwn = city.country == ownCountry();
  // Capitals are settled here, before the map data is looked up, and never reach the rules below.
  if (map.isCapital(city.cityID))
    return !isOwn && (isInFarArmy(map) || CrossJiudingWorldModelLocator::instance().checkState(city.cityID));
  const CityData* data = map.getCityDataByID(city.cityID);
  if (!data || map.isPreconditionCity(city.cityID)) return false;
  if (isOwn && city.fighting > 0) return true;
  if (city.initCountry != COUNTRY_MAN) return !isOwn;
  // Only cities that began as COUNTRY_MAN get here. Their intro must be the own country's number
  // as text, such as "2" for country 2, and either fighting is exactly 1 or the tribe war is open.
  return data->intro == std::to_string(ownCountry()) && (city.fighting == 1 || functions().tribeWarisOpen);
}

bool canRetreatTo(const WorldModel& map, const WorldCityInfoData& city) {
  if (city.country != ownCountry() || map.isPreconditionCity(city.cityID)) return false;
  if (map.getRainStateById(city.cityID) && !map.isRainMineById(city.cityID)) return false;
  // A capital in the far army state takes heroes even during a fight; another city must be at
  // peace and known to the map.
  return (map.isCapital(city.cityID) && isInFarArmy(map)) ||
         (city.fighting <= 0 && map.getCityDataByID(city.cityID));
}

List<i32> neighboursThat(bool (*fit)(const WorldModel&, const WorldCityInfoData&), const WorldModel& map,
                         i32 sourceId) {
  List<i32> cities;
  for (i32 cityId : map.roadManager().neighbours(sourceId))
    if (const WorldCityInfoData* city = map.cityState(cityId); city && fit(map, *city))
      cities.push_back(cityId);
  return cities;
}

}  // namespace

List<i32> rushTargets(const WorldModel& map, i32 sourceId) {
  return neighboursThat(canRushInto, map, sourceId);
}

List<i32> retreatTargets(const WorldModel& map, i32 sourceId) {
  if (!BattleTypeManager::check(BattleTypeManager::CountryOrTribeOrCrossOrCountry)) return {};
  return neighboursThat(canRetreatTo, map, sourceId);
}

bool canLeaveBattle(const UserHeroData& hero) {
  // A hero who is not in this list goes on to the next test; one who is must still be waiting and
  // be no phantom.
  const HeroBattleInfoData* queued = BattleManager::getHeroIn5WaitList(hero.heroUUID);
  if (queued && (queued->heroState != BATTLE_STATE_WAIT || queued->roleType == HERO_TYPE_PHANTOM))
    return false;
  return player().currentWorldModel().cityOf(hero) == battle().countryBattleCityID &&
         BattleTypeManager::CountryOrCross.has(BattleManager::getHeroBattleType(hero.heroUUID));
}

bool canGather(const UserHeroData& hero) {
  const i32 state = hero.heroState;
  // The first three states are tested as bits, the two automatic ones as the whole value. The
  // return line still has to look for the other bits: idle together with slave is free here and
  // refused there.
  const bool isFree = state & (SOLDIER_STATE_IDLE | SOLDIER_STATE_RECRUIT | SOLDIER_STATE_MOVE) ||
                      state == SOLDIER_STATE_AUTO_ATK || state == SOLDIER_STATE_AUTO_DEF;
  return isFree && hero.hp > 0 && !(state & (SOLDIER_STATE_BLOC | SOLDIER_STATE_SLAVE));
}

}  // namespace game
