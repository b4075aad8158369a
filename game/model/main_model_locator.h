#pragma once
#include "framework/core/model/model.h"
#include "framework/core/singleton_factory.h"
#include "game/net/message/area.h"

namespace game {

// The areas of the home city.
class MainModelLocator final : public Model {
 public:
  static MainModelLocator& instance() { return SingletonFactory<MainModelLocator>(); }

  std::optional<List<AreaInfoData>> areaList;  // none before the first list
  i32 autoLeft = 0;                            // upgrades that the automatic upgrade still has to do
};

}  // namespace game
