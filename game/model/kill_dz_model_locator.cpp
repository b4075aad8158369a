#include "game/model/kill_dz_model_locator.h"

#include "game/base/timer_manager.h"
#include "game/base/words.h"
#include "game/constant/application_cmd.h"

namespace game {

void KillDZModelLocator::takePanel(const Of<ActivitykilldzGCMessage::GC_KILLDZ_PANEL>& panel) {
  dataDongZhuo = panel.dongZhuo;
  round = dataDongZhuo.round != 0 ? dataDongZhuo.round : panel.round;
  const auto comfort = std::ranges::find(panel.comforts, round, &HxdViewModelData::round);
  dataHanDi = comfort == panel.comforts.end() ? std::nullopt : std::optional(*comfort);
  rounds = panel.rounds;
  isLastRound = std::ranges::any_of(rounds, [this](const RoundViewModelData& each) {
    return each.round == round && each.isLastRound != 0;
  });
  // An empty message does not replace one that was not shown yet.
  if (!panel.popMessage.empty()) popMessage_ = panel.popMessage;
  // Provisional: of the two numbers at the end, the whips are the one that does not say the round again.
  set(whips, panel.round == round ? panel.whips : panel.round);
}

// Provisional: both counters tell how often he can still be comforted.
i32 KillDZModelLocator::leftComfortCount() const {
  return dataHanDi ? std::max(dataHanDi->pacifyCount, 0) + std::max(dataHanDi->goldPacifyCount, 0) : 0;
}

// The counter of paid comforts may also tell those he has had: while they have a price, he can ask for one.
bool KillDZModelLocator::mayComfort() const {
  return leftComfortCount() > 0 || (dataHanDi && dataHanDi->goldPacifyPrice > 0);
}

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

Text KillDZModelLocator::getStepName(i32 viewState) { return chosenText("KillDZ.step", viewState, {}); }

}  // namespace game
