#pragma once
#include "engine/core/types.h"

namespace engine {

// Decoded RGBA pixels with 8 bits a channel, premultiplied with alpha, from the top row down.
struct Pixels {
  int width = 0, height = 0;
  Bytes rgba;
  bool isEmpty() const { return rgba.empty(); }
  void dispose() { *this = {}; }
};

// The size of an encoded picture according to its header, which may be wrong.
struct PictureSize {
  u32 width = 0, height = 0;
};

}  // namespace engine
