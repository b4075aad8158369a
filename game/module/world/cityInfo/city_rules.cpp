/*
 * Works out what the map and its dialogs need to know about a city: the names of its pictures, the
 * window that shows it, whether it may be fought by hanging up, and which rows of troops appear.
 * The functions keep no state and take their answers from the map they are given. Some also read
 * the player, the dynasty map, the Jiuding war or the contest with Dong Zhuo, so those models must
 * be up to date as well. The dialogs ask again when they need an answer and store none here.
 */
#include "game/module/world/cityInfo/city_rules.h"

#include "game/base/words.h"
#include "game/constant/battle_type.h"
#include "game/constant/window_type.h"
#include "game/model/game_func_model_locator.h"
#include "game/model/kill_dz_model_locator.h"
#include "game/model/player_model_locator.h"
#include "game/model/world/cross_models.h"
#include "game/model/world/world_model_locator.h"
#include "game/net/message/worldboss.h"

namespace game {

using namespace BattleType;

namespace {

// Further digits only choose the picture of the city.
i32 kindOfTerrain(i32 terrain) { return std::to_string(terrain).front() - '0'; }

}  // namespace

// The country is the index, so the order of the names must follow the country numbers. The 20
// entries serve countries 1 to 19; 0, a negative number or one from 20 on gets the first flag.
PictureName getCountryTexture(i32 country) {
  constexpr const char* FLAGS[] = {"shili_mei",     "shili_wei",       "shili_shu",      "shili_wu",
                                   "shili_man",     "shili_lan",       "shili_hong",     "shili_hebei",
                                   "shili_shudi",   "shili_jiangdong", "shili_huang",    "shili_zheng",
                                   "shili_mei",     "shili_mei",       "shili_dongzhuo", "shili_yi",
                                   "shili_yinbing", "shili_liu",       "shili_yuan",     "shili_mateng"};
  return FLAGS[country > 0 && country < std::ssize(FLAGS) ? country : 0];
}

// Expects a bare kind of terrain. Unlike getCityTexture() and getTerrainName(), it does not cut
// off further digits, so a longer number gets the default picture.
PictureName getTerrainTexture(i32 terrain) {
  switch (terrain) {
    case TERRAIN_PLAIN:
    case TERRAIN_FOREST: return "sj_dx_pingyuan";
    case TERRAIN_RIVER: return "sj_dx_shui";
    case TERRAIN_HILL: return "sj_dx_shan";
    default: return "sj_dx_guancheng";
  }
}

// One that nobody has drawn looks like the plainest city of its kind.
PictureName getCityTexture(i32 terrain, bool isFortress) {
  constexpr PictureFamily FORTRESSES{"terrain", "terrain4_", "_"};
  constexpr PictureFamily CITIES[] = {
      PictureFamily{"terrain", "terrain1"}, PictureFamily{"terrain", "terrain2"},
      PictureFamily{"terrain", "terrain3"}, PictureFamily{"terrain", "terrain4"},
      PictureFamily{"terrain", "terrain5"}, PictureFamily{"terrain", "terrain6"}};
  if (isFortress) return FORTRESSES[terrain];
  const i32 kind = kindOfTerrain(terrain);
  // The first digit picks the family and the whole number the picture in it: 23 has kind 2 and
  // looks in "terrain2" for 23. A kind without a family, such as 0 or 7, falls back to that of
  // TERRAIN_CITY. So does a negative number, whose first character is the minus sign.
  return CITIES[kind >= TERRAIN_PLAIN && kind <= std::ssize(CITIES) ? kind - 1 : TERRAIN_CITY - 1][terrain];
}

PictureName getRuinTexture(const ConquerCityInfoOfMsgData& ruin) {
  return PictureFamily{"terrain", "terrain4_0"}[ruin.ruinIcon.empty() ? "4_0" : ruin.ruinIcon];
}

Text getTerrainName(i32 terrain) {
  switch (kindOfTerrain(terrain)) {
    case TERRAIN_PLAIN: return tr("World.terrainPlane");
    case TERRAIN_RIVER: return tr("World.terrainRiver");
    case TERRAIN_HILL: return tr("World.terrainHill");
    case TERRAIN_FOREST: return tr("World.terrainForest");
    default: return tr("World.terrainCity");
  }
}

// The order of the tests decides. The kind of map comes first, so a dynasty or cross-team map has
// no window of its own for tribes. On a dynasty map the target is tested before the capital and
// wins if a city is both.
i32 dialogOfCity(const WorldModel& map) {
  using namespace WindowType;
  const WorldCityInfoData& city = map.currentCityInfoData;
  const bool isCapital = map.isCapital(city.cityID);
  if (map.isWangchaoWorld) {
    if (city.cityID == WangchaoWorldModelLocator::getInstance().goleCity) return WINDOW_DYNASTY_TARGET;
    return isCapital ? WINDOW_DYNASTY_CAPITAL : WINDOW_DYNASTY_CITY_INFO;
  }
  if (map.isCrossCountryTeam)
    return isCapital ? WINDOW_CROSSTEAMBATTLE_CAPTAL : WINDOW_CROSSTEAMBATTLE_CITY_INFO;
  if (isCapital) return WINDOW_CITY_CAPITAL;
  return city.country == COUNTRY_MAN ? WINDOW_CITY_TRIBE : WINDOW_CITY_INFO;
}

// Reasons that close the city to both sides come first. After them an own city gives Defence if it
// is being fought over and None if it is quiet, while a foreign one gives Attack unless the
// contest spares it.
HangupOffer checkHangup(const WorldModel& map) {
  const WorldCityInfoData& city = map.currentCityInfoData;
  const bool isBeaten =
      player().inCrossJiuDing && CrossJiudingWorldModelLocator::instance().checkMyCountryFalse();
  const bool isClosed =
      city.unlocked == 0 || map.isPreconditionCity(city.cityID) || map.getRainStateById(city.cityID);
  if (!functions().autoHangUp || isBeaten || isClosed) return HangupOffer::None;
  if (city.country == map.ownCountry()) return city.fighting ? HangupOffer::Defence : HangupOffer::None;
  const auto* contest = KillDZModelLocator::instance().getCityInfoById(city.cityID);
  // Most cities may have no entry in the contest, so the pointer is tested first. A city of the
  // contest can be attacked only while its state is STATE_FIGHTING.
  const bool isSpared =
      contest && contest->isKillDzCity && contest->viewState != DongZhuoState::STATE_FIGHTING;
  return isSpared ? HangupOffer::None : HangupOffer::Attack;
}

// Nobody counts the troops on either side of Dong Zhuo's walls.
CityTroops troopsOfCity(const WorldModel& map) {
  const bool isDongZhuo = map.currentCityInfoData.country == COUNTRY_DONGZHUO;
  CityTroops troops{map.attackers, map.defencers};
  // A row without heroes is dropped, except Dong Zhuo's own row in his own city, which stays with
  // a count of 0.
  auto isAbsent = [=](const BattleCityTroopInfoData& troop) {
    return troop.heros <= 0 && !(isDongZhuo && troop.country == COUNTRY_DONGZHUO);
  };
  std::erase_if(troops.attackers, isAbsent);
  std::erase_if(troops.defenders, isAbsent);
  if (!isDongZhuo) return troops;
  // The listed attackers are replaced by a single row that carries just the attacking country. If
  // dzAttackCountry lies outside the range below, the side stays empty.
  troops.attackers.clear();
  const i32 attacker = WorldModelLocator::getInstance().dzAttackCountry;
  if (attacker >= COUNTRY_WEI && attacker <= COUNTRY_MATENG)
    troops.attackers.push_back({.country = static_cast<i16>(attacker)});
  return troops;
}

// Only the first city of worldBossArr is barred, and only until the boss has come. The test for an
// empty list must stand before front().
bool isBarredByWorldBoss(const WorldModel& map) {
  return map.worldBossState == BossOnMap::COMES && map.worldBossTime > 0 && !map.worldBossArr.empty() &&
         map.worldBossArr.front() == map.currentCityInfoData.cityID;
}

}  // namespace game
