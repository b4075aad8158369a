#pragma once
#include "framework/core/model/model.h"
#include "framework/core/singleton_factory.h"

namespace game {
using namespace framework;

// The map of the player's own world.
class WorldModelLocator final : public Model {
 public:
  static WorldModelLocator& getInstance() { return SingletonFactory<WorldModelLocator>(); }

  bool needRefreshWorld = false;                    // the map is loaded anew when it shows the next time
  Text activityMsg, activityBtnLabel, activityUrl;  // what the activity window says and where it leads
};

}  // namespace game
