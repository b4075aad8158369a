#pragma once
#include "engine/codec/pixels.h"

namespace engine {

// Block-compressed texture formats: 4 x 4 pixels in 8 or 16 bytes.
enum class BlockFormat : u8 { Dxt1, Dxt5, Etc1 };

std::size_t blockBytes(BlockFormat format, int width, int height);  // for a whole image
// Decodes a texture for GPUs that do not support the format. Empty if bytes are missing.
Pixels decodeBlocks(BlockFormat format, ByteView bytes, int width, int height);

}  // namespace engine
