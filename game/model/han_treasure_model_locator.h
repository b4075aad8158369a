#pragma once
#include "game/model/session_model.h"

namespace game {

// The city of the home map that contains the Han storehouse's treasure.
class HanTreasureModelLocator final : public SessionModel<HanTreasureModelLocator> {
 public:
  i32 cityId = -1;    // -1: none
  i32 countDown = 0;  // in seconds
  Text extraInfo;
};

}  // namespace game
