#pragma once
#include "game/base/timer_clock.h"
#include "game/model/session_model.h"
#include "game/net/message/activitykilldz.h"

namespace game {

// The contest against Dong Zhuo.
class KillDZModelLocator final : public SessionModel<KillDZModelLocator> {
 public:
  i32 round = 0;
  bool isLastRound = false;
  i32 whips = 0;
  List<RoundViewModelData> rounds;
  DzViewModelData dataDongZhuo;
  std::optional<HxdViewModelData> dataHanDi;  // empty: the emperor cannot be comforted in this round
  List<BonusInfoData> bonuses;                // possible rewards of this round

  void takePanel(const Of<ActivitykilldzGCMessage::GC_KILLDZ_PANEL>& panel);
  i32 leftComfortCount() const;
  bool mayComfort() const;  // only an estimate, the server decides
  // Returns the message once; empty: no new one.
  Text getPopMessage() { return std::exchange(popMessage_, {}); }

  void updateCities(const List<KillDzCityModelData>& cities);
  const KillDzCityModelData* getCityInfoById(i32 cityId) const;
  static ClockKey clockOf(i32 cityId) { return {ClockType::CLOCK_KILL_DZ_CITY_COUNTDOWN_BASE, cityId}; }
  static Text getStepName(i32 viewState);

 private:
  Text popMessage_;
  std::unordered_map<i32, KillDzCityModelData> cities_;
};

}  // namespace game
