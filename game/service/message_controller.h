#pragma once
#include "framework/core/controller.h"

namespace game {

// Registers at the start which receiver handles which message.
class MessageController final : public framework::Controller {
 protected:
  void initController() override;
};

}  // namespace game
