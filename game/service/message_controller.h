#pragma once
#include "framework/core/controller.h"

namespace game {

// Tells the connection once, at the start, which family receives which message.
class MessageController final : public framework::Controller {
 protected:
  void initController() override;
};

}  // namespace game
