#pragma once
#include "game/model/session_model.h"
#include "game/net/message/countrytreasure.h"

namespace game {

// The national treasure: its states for the window, and the cities on which the map shows chests.
class NationalTreasureModelLocator final : public SessionModel<NationalTreasureModelLocator> {
 public:
  List<CountryTreasureStateRewardData> stateRewards;
  List<i32> currentCity;
  i32 state = 0;                  // that those chests belong to
  i32 nationalTreasureTimer = 0;  // seconds that they stay

  void clearCity() { currentCity.clear(); }
};

}  // namespace game
