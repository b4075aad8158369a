#pragma once
#include "engine/display/texture.h"

namespace engine {

// Block-compressed textures: 4 x 4 pixels in 8 or 16 bytes.
enum class BlockFormat : u8 { Dxt1, Dxt5, Etc1 };

std::size_t blockBytes(BlockFormat format, int width, int height);  // of a whole picture
// The picture as pixels, for drivers that draw blocks slowly or not at all. Empty when bytes are missing.
Pixels decodeBlocks(BlockFormat format, ByteView bytes, int width, int height);

}  // namespace engine
