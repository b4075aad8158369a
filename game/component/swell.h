#pragma once
#include "engine/display/display_object.h"

namespace game {
using namespace engine;

// Grows about its middle for a moment, and shrinks again: for what has just risen.
void swell(DisplayObject& part, float most = 1.15f);

// For an amount in view. The first one that is known, such as the one at login, is no rise.
class RiseSign {
 public:
  explicit RiseSign(DisplayObject* part) : part_(part) {}
  void show(double amount) {
    if (const double before = std::exchange(amount_, amount); before > 0 && amount > before) swell(*part_);
  }

 private:
  DisplayObject* part_;
  double amount_ = 0;
};

}  // namespace game
