#pragma once
#include "engine/display/texture.h"

// The coding of our own pictures: without loss, and made to be read fast. "PIX1", width and height in 32 bits
// each, then one Zstandard frame that holds each row's difference from the row above it. Colours are stored
// multiplied by alpha, as the GPU takes them.
namespace engine {

struct PixSize {
  u32 width = 0, height = 0;
};

PixSize pixSize(ByteView bytes);   // as the header claims; 0 without one
Pixels decodePix(ByteView bytes);  // empty when it is damaged; the caller has checked the size
Bytes encodePix(const Pixels& pixels);

}  // namespace engine
