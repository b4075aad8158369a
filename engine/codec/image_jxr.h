#pragma once
#include "engine/display/texture.h"

namespace engine {

// JPEG XR without loss, as texture containers hold it. The library trusts its input and falls over damaged
// data, so decoding runs in small processes of their own; when one ends early, the picture is empty. Blocks:
// call it on another thread.
Pixels decodeJpegXr(ByteView bytes, int width, int height);
Bytes encodeJpegXr(const Pixels& pixels, bool hasAlpha);

}  // namespace engine
