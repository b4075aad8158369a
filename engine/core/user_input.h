#pragma once
#include <utility>

namespace engine {

// Exists while the listeners of a touch or a key run, and tells what the user does from what happens by
// itself: timers, tweens and replies have none.
class UserInput {
 public:
  UserInput() : outer_(std::exchange(current_, this)) {}
  ~UserInput() {
    current_ = outer_;
    if (outer_) outer_->hasSent |= hasSent;
  }
  UserInput(const UserInput&) = delete;

  static UserInput* current() { return current_; }  // null when none is handled

  bool hasSent = false;  // whether a request was sent, which a second tap might repeat
  // How often the user has selected something by a tap, such as a row, a tab or a check box, or opened a view.
  static inline long long choices = 0;

 private:
  UserInput* const outer_;
  static inline UserInput* current_ = nullptr;
};

}  // namespace engine
