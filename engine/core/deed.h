#pragma once
#include <utility>

#include "engine/core/types.h"

namespace engine {

// What the user does, one touch or key after the other. All that follows from a deed belongs to it, also
// later: timers and tweens see to that themselves, and whoever waits for something else says
//   const Deed deed(begunIn_);
// What happens by itself, such as a message, belongs to none.
class Deed {
 public:
  Deed() : Deed(++count_) {}
  explicit Deed(u32 number) : outer_(std::exchange(current_, number)) {}
  ~Deed() { current_ = outer_; }
  Deed(const Deed&) = delete;

  static u32 current() { return current_; }  // later ones have higher numbers; 0 for none

 private:
  const u32 outer_;
  static inline u32 current_ = 0, count_ = 0;
};

}  // namespace engine
