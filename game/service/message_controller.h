#pragma once
#include "framework/core/controller.h"

namespace game {

// Tells the connection once, at the start, which family receives which message.
class MessageController final : public framework::Controller {
 public:
  static std::span<const std::string_view> families();  // all that there will be

 private:
  void initController() override;
};

}  // namespace game
