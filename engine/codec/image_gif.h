#pragma once
#include "engine/codec/image_pix.h"

namespace engine {

PictureSize gifSize(ByteView bytes);  // the canvas, enlarged if the first frame is larger; 0 without a frame
Pixels decodeGif(ByteView bytes);     // the canvas with the first frame; empty if damaged

}  // namespace engine
