#pragma once
#include "game/model/session_model.h"
#include "game/net/message/area.h"

namespace game {

// The districts of the home city.
class MainModelLocator final : public SessionModel<MainModelLocator> {
 public:
  std::optional<List<AreaInfoData>> areaList;  // empty before the first list was received
  i32 autoLeft = 0;                            // remaining automatic upgrades
};

}  // namespace game
