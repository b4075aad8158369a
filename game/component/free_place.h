#pragma once
#include "engine/display/display_object.h"

namespace game {
using namespace engine;

struct FreePlace {
  Point at;
  float covers = 0;  // the area that is not free after all, because everything is full
};

// A part that is tapped without a listener of its own, because what contains it handles the touches.
struct TappedPart {
  virtual ~TappedPart() = default;
  virtual bool isTapped() const = 0;
};

// Where an object covers nothing that the player reads, taps or looks at, in design pixels: at the place that
// is wanted if that is free, otherwise as high and as near to the middle as possible. What lies under a mask
// does not count, nor do parts of something as large as the palace, nor `self`.
FreePlace freePlace(const Rect& wanted, const DisplayObject* self);

}  // namespace game
