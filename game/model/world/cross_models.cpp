/*
 * Answers where the cross-server wars take place and how they stand. For the far army, isAttrack
 * selects the map, and each capital received updates its clock first and then that map. The
 * Jiuding countries arrive as a complete list and are then changed one by one; both ways end in
 * marksChanged() of the CrossWorldModelLocator. Checks for a single capital look it up through
 * countryOf() and are false if it is unknown.
 */
#include "game/model/world/cross_models.h"

#include "game/base/timer_manager.h"
#include "game/constant/screen_type.h"
#include "game/constant/window_type.h"
#include "game/model/game_func_model_locator.h"
#include "game/model/player_model_locator.h"
#include "game/model/world/world_model_locator.h"

namespace game {
namespace {

// The three sides of a quest use the numbers of the three countries.
std::size_t sideOf(i32 countryType) {
  // 7 and 8 count as 1 and 2; any other number, not just 3, gives the third side.
  if (countryType == 1 || countryType == 7) return 0;
  return countryType == 2 || countryType == 8 ? 1 : 2;
}

}  // namespace

bool CrossWorldFarArmyModelLocator::isShowRank() const {
  return functions().getWindowTabOpen(WindowType::WINDOW_CSEXPEDITION_RANK);
}

bool CrossWorldFarArmyModelLocator::checkIsCrossFarArmyState(const WorldModel& model) const {
  if (state != FarArmyState::COUNTDOWN && state != FarArmyState::BATTLE) return false;
  // The separate map counts whatever isAttrack says, the home map only for defenders.
  return model.isCrossWorldFarArmy || (model.kind() == MapKind::Home && !isAttrack);
}

bool CrossWorldFarArmyModelLocator::checkIsInWorldAndCrossFarArmy(i32 screen) const {
  return screen == ScreenType::WORLD_SCREEN && checkIsCrossFarArmyState(WorldModelLocator::getInstance());
}

i32 CrossWorldFarArmyModelLocator::warScreen() const {
  return isAttrack ? ScreenType::CROSS_WORLD_FAR_ARMY_SCREEN : ScreenType::WORLD_SCREEN;
}

WorldModel& CrossWorldFarArmyModelLocator::getModel() const {
  return modelOf(isAttrack ? MapFamily::Cross : MapFamily::Home);
}

void CrossWorldFarArmyModelLocator::setCrossFarArmyCapitalData(const CrossExpeditionCityVO& capital) {
  putByCity(capitals, capital);
  const ClockKey rebuilding{ClockType::CLOCK_EXPEDITION_REBUILD, capital.cityId};
  // The clock exists only during rebuilding; removing it in any other state ends one left from
  // before.
  if (capital.state == ExpeditionCityState::REBUILDING)
    TimerManager::addClock(rebuilding, capital.cd);
  else
    TimerManager::removeClock(rebuilding);

  WorldModel& map = getModel();
  // While the war is not on this map, the id is reset to -1. A capital that the map already knows
  // as one leaves the id as it is, so a value found earlier is kept.
  if (!checkIsCrossFarArmyState(map))
    crossFarCapitalCityId = -1;
  else if (!map.isCapital(capital.cityId))
    crossFarCapitalCityId = capital.cityId;
  // Comes last, so that the map finds the new capital data and id in place.
  map.cityChanged(capital.cityId);
}

const CrossExpeditionCityVO* CrossWorldFarArmyModelLocator::getFarArmyCapitalData(i32 cityId) const {
  return ofCity(capitals, cityId);
}

Text CrossWorldFarArmyModelLocator::getCapitalCityName(const CityData& city) const {
  const CrossExpeditionCityVO* capital = getFarArmyCapitalData(city.id);
  return capital && !capital->cityName.empty() ? capital->cityName : city.name;
}

const char* CrossCountryModelLocator::getCampName(i32 countryType) {
  // The array is temporary, but the returned pointer refers to a literal and stays valid. Country
  // 8, for example, gives index 1 and so "shudi".
  return std::array{"hebei", "shudi", "jiangdong"}[sideOf(countryType)];
}

const char* CrossCountryModelLocator::getCountryName(i32 countryType) {
  return std::array{"wei", "shu", "wu"}[sideOf(countryType)];
}

void CrossJiudingWorldModelLocator::setCountrys(List<JiuDingCountryModelData> all) {
  countrys = std::move(all);
  CrossWorldModelLocator::getInstance().marksChanged();
}

void CrossJiudingWorldModelLocator::updateCountrys(const List<JiuDingCountryModelData>& changed) {
  // Changes that come before the complete list are dropped; storing them would make a partial list
  // look complete.
  if (!countrys) return;
  for (const JiuDingCountryModelData& country : changed) {
    auto held = std::ranges::find(*countrys, country.captialCityId, &JiuDingCountryModelData::captialCityId);
    if (held == countrys->end())
      countrys->push_back(country);
    else
      *held = country;
  }
  CrossWorldModelLocator::getInstance().marksChanged();
}

const JiuDingCountryModelData* CrossJiudingWorldModelLocator::countryOf(i32 captialCityId) const {
  if (!countrys) return nullptr;
  auto at = std::ranges::find(*countrys, captialCityId, &JiuDingCountryModelData::captialCityId);
  // The pointer leads into the list, so it must not be kept across setCountrys() or
  // updateCountrys().
  return at == countrys->end() ? nullptr : &*at;
}

bool CrossJiudingWorldModelLocator::checkState(i32 captialCityId) const {
  const JiuDingCountryModelData* country = countryOf(captialCityId);
  return country && country->countryState == JiuDingCountryState::AT_WAR;
}

bool CrossJiudingWorldModelLocator::checkMyCountry(i32 captialCityId) const {
  const JiuDingCountryModelData* country = countryOf(captialCityId);
  return country && country->countryType == player().astarCountry();
}

bool CrossJiudingWorldModelLocator::checkCountryFalse(i32 captialCityId) const {
  const JiuDingCountryModelData* country = countryOf(captialCityId);
  return country && country->countryState == JiuDingCountryState::BEATEN;
}

bool CrossJiudingWorldModelLocator::checkMyCountryFalse() const {
  const i32 own = player().astarCountry();
  // Searches by country instead of by capital; the result is also false while no list has been
  // received.
  return countrys && std::ranges::any_of(*countrys, [=](const JiuDingCountryModelData& country) {
           return country.countryType == own && country.countryState == JiuDingCountryState::BEATEN;
         });
}

}  // namespace game
