#pragma once
#include "game/model/session_model.h"
#include "game/net/message/area.h"

namespace game {

// The areas of the home city.
class MainModelLocator final : public SessionModel<MainModelLocator> {
 public:
  std::optional<List<AreaInfoData>> areaList;  // none before the first list
  i32 autoLeft = 0;                            // upgrades that the automatic upgrade still has to do
};

}  // namespace game
