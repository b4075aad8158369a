#pragma once
#include "game/model/session_model.h"

namespace game {

// The city of the home map that holds the treasure of the Han storehouse.
class HanTreasureModelLocator final : public SessionModel<HanTreasureModelLocator> {
 public:
  i32 cityId = -1;
  i32 countDown = 0;  // seconds, when it was told; they run on the clock {CLOCK_HANTREASURE_CITY, cityId}
  Text extraInfo;
};

}  // namespace game
