#pragma once
#include "engine/codec/image_pix.h"

namespace engine {

PixSize gifSize(ByteView bytes);   // the canvas, widened to hold the first frame; 0 without one
Pixels decodeGif(ByteView bytes);  // the canvas with the first frame; empty when it is damaged

}  // namespace engine
