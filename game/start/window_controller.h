#pragma once
#include "framework/core/controller.h"
#include "game/component/managers/window_manager.h"

namespace game {
using namespace framework;

// Registers all windows and window groups at the start.
class WindowController final : public Controller {
 protected:
  void initController() override;
};

}  // namespace game
