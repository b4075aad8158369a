#pragma once
#include "engine/codec/image_blocks.h"

namespace engine {

// A texture container. Its views look into the bytes that were read.
struct Atf {
  enum class Coding : u8 { JpegXr, Blocks };
  Coding coding = Coding::JpegXr;
  BlockFormat blocks = BlockFormat::Dxt1;
  int width = 0, height = 0;
  std::ptrdiff_t size = 0;       // of the whole container
  std::vector<ByteView> levels;  // the largest first; the others are the smaller pictures of a mip map

  static bool isAtf(ByteView bytes) {
    return bytes.size() > 2 && bytes[0] == 'A' && bytes[1] == 'T' && bytes[2] == 'F';
  }
  // Checked against every length. None, with a line in the log, for damaged and unknown data; bytes behind
  // the container are ignored.
  static std::optional<Atf> read(ByteView bytes);
  // The largest level. Empty when it is damaged. Takes its time: call it on another thread.
  Pixels decode() const;

  // Without loss, as JPEG XR. Sides that are no power of two are padded to the right and below.
  static Bytes write(const Pixels& pixels);
};

}  // namespace engine
