#pragma once
#include "game/model/session_model.h"
#include "game/net/message/countrytreasure.h"

namespace game {

// The national treasure: its state for the window, and the cities with chests on the map.
class NationalTreasureModelLocator final : public SessionModel<NationalTreasureModelLocator> {
 public:
  List<CountryTreasureStateRewardData> stateRewards;
  List<i32> currentCity;
  i32 state = 0;                  // the state in which the chests appeared
  i32 nationalTreasureTimer = 0;  // seconds until they disappear

  void clearCity() { currentCity.clear(); }
};

}  // namespace game
