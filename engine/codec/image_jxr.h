#pragma once
#include "engine/codec/pixels.h"

namespace engine {

// Lossless JPEG XR, as used in texture containers. The library crashes on damaged data, so each image is
// decoded in a confined process of its own; if that ends early, the image is empty. Blocks: call it on a
// background thread.
Pixels decodeJpegXr(ByteView bytes, int width, int height);
Bytes encodeJpegXr(const Pixels& pixels, bool hasAlpha);

}  // namespace engine
