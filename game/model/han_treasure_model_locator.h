#pragma once
#include "game/model/session_model.h"

namespace game {

// The city of the home map in which the treasure of the Han storehouse lies.
class HanTreasureModelLocator final : public SessionModel<HanTreasureModelLocator> {
 public:
  i32 cityId = -1;    // none
  i32 countDown = 0;  // seconds
  Text extraInfo;
};

}  // namespace game
