#pragma once
#include "framework/core/controller.h"

namespace game {
using namespace framework;

// Registers all screens at the start.
class ScreenController final : public Controller {
 protected:
  void initController() override;
};

}  // namespace game
