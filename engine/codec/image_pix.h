#pragma once
#include "engine/codec/pixels.h"

// The project's own image format: lossless and fast to decode. "PIX1", width and height with 32 bits each,
// then one Zstandard frame with the difference of each row from the row above. Colours are premultiplied with
// alpha, as the GPU needs them.
namespace engine {

PictureSize pixSize(ByteView bytes);  // according to the header; 0 without one
Pixels decodePix(ByteView bytes);     // empty if damaged; the caller has checked the size
Bytes encodePix(const Pixels& pixels);

}  // namespace engine
