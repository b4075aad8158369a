#pragma once
#include <utility>

#include "engine/core/types.h"

namespace engine {

// Exists while the listeners of a touch or a key run, so that code can tell what the user does from what
// happens by itself.
class UserInput {
 public:
  UserInput() : outer_(std::exchange(current_, this)) {}
  ~UserInput() {
    current_ = outer_;
    if (outer_) outer_->actsOnce_ |= actsOnce_;
  }
  UserInput(const UserInput&) = delete;

  static bool isHandled() { return current_ != nullptr; }
  // Called by whatever must not happen again when a finger taps twice, such as a request to a server.
  static void actOnce() {
    if (current_) current_->actsOnce_ = true;
  }
  bool actsOnce() const { return actsOnce_; }
  static bool onlyLooks() { return current_ && !current_->actsOnce_; }

 private:
  UserInput* const outer_;
  bool actsOnce_ = false;
  static inline UserInput* current_ = nullptr;
};

}  // namespace engine
