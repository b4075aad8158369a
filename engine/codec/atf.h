#pragma once
#include <optional>

#include "engine/codec/image_blocks.h"

namespace engine {

// A texture container. Its views point into the bytes that were read.
struct Atf {
  enum class Coding : u8 { JpegXr, Blocks };
  Coding coding = Coding::JpegXr;
  BlockFormat blocks = BlockFormat::Dxt1;
  int width = 0, height = 0;
  std::ptrdiff_t size = 0;       // of the whole container
  std::vector<ByteView> levels;  // mip levels, the largest first

  static bool isAtf(ByteView bytes) {
    return bytes.size() > 2 && bytes[0] == 'A' && bytes[1] == 'T' && bytes[2] == 'F';
  }
  // Validates all lengths. Returns nothing and logs the reason for damaged or unknown data; bytes behind the
  // container are ignored.
  static std::optional<Atf> read(ByteView bytes);
  // Decodes the largest level; empty if it is damaged. Slow: call it on a background thread.
  Pixels decode() const;

  // Lossless, as JPEG XR. Sides that are no power of two are padded at the right and the bottom.
  static Bytes write(const Pixels& pixels);
};

}  // namespace engine
