#include "game/model/kill_dz_model_locator.h"

#include "game/base/locale_manager.h"
#include "game/base/timer_manager.h"
#include "game/constant/application_cmd.h"

namespace game {

void KillDZModelLocator::updateCities(const List<KillDzCityModelData>& cities) {
  for (const KillDzCityModelData& city : cities) {
    cities_[city.cityId] = city;
    TimerManager::addClock(clockOf(city.cityId), std::max(city.leftTime, 0));
    NResponder::dispatch(ApplicationCMD::KILL_DZ_CITY_UPDATE, city.isKillDzCity != 0, city.cityId);
  }
}

const KillDzCityModelData* KillDZModelLocator::getCityInfoById(i32 cityId) const {
  auto found = cities_.find(cityId);
  return found == cities_.end() ? nullptr : &found->second;
}

Text KillDZModelLocator::getStepName(i32 viewState) {
  return LocaleManager::getString("KillDZ.step" + std::to_string(viewState) + ".@text");
}

}  // namespace game
