#pragma once
#include "framework/core/controller.h"

namespace game {
using namespace framework;

// Registers all sounds at the start.
class SoundController final : public Controller {
 protected:
  void initController() override;
};

}  // namespace game
