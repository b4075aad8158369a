/*
 * Decodes the first frame of a GIF onto its canvas. Constructing a Gif parses everything up to the
 * compressed data and leaves its reader there, so unpack() must continue with that same reader. It
 * yields colour indices in stored order, which decodeGif() then maps through the palette and
 * places by row. gifSize() needs only the parsing step.
 */
#include "engine/codec/image_gif.h"

#include <array>
#include <optional>

#include "engine/core/bytes.h"

namespace engine {
namespace {

// Reads with bounds checks; returns 0 or an empty block beyond the end.
class GifReader {
 public:
  explicit GifReader(ByteView bytes) : rest_(bytes) {}
  u32 byte() {
    if (rest_.empty()) return 0;
    const u32 value = rest_[0];
    return rest_ = rest_.subspan(1), value;
  }
  u32 number() {
    // Read in a statement of its own, because the operands of | have no fixed order of evaluation.
    const u32 low = byte();
    return byte() << 8 | low;
  }
  ByteView take(std::size_t count) {
    const ByteView taken = rest_.first(std::min(count, rest_.size()));
    return rest_ = rest_.subspan(taken.size()), taken;
  }
  ByteView block() { return take(byte()); }  // an empty block is the last one
  // The top bit tells whether a palette exists, the lowest three its size: 7 gives 6 << 7 = 768
  // bytes, 256 colours of three bytes.
  ByteView palette(u32 flags) { return take(flags & 0x80 ? std::size_t{6} << (flags & 7) : 0); }

 private:
  ByteView rest_;
};

// Everything before the compressed data of the first frame.
struct Gif {
  u32 canvasWidth = 0, canvasHeight = 0;
  u32 left = 0, top = 0, width = 0, height = 0;
  ByteView palette;
  // No index in a byte reaches 256, so this means that nothing is transparent.
  u32 transparent = 256;
  bool isInterlaced = false;
  GifReader codes;

  explicit Gif(ByteView bytes) : codes(bytes) {
    constexpr u32 FRAME = 0x2C, EXTENSION = 0x21, LOOKS = 0xF9;
    codes.take(6);
    canvasWidth = codes.number(), canvasHeight = codes.number();
    const u32 flags = codes.byte();
    codes.take(2);
    palette = codes.palette(flags);
    u32 kind = codes.byte();
    // Ends on truncated data too: the reader then returns 0 and empty blocks.
    for (; kind == EXTENSION; kind = codes.byte()) {
      const bool hasLooks = codes.byte() == LOOKS;
      for (ByteView block = codes.block(); !block.empty(); block = codes.block())
        if (hasLooks && block.size() == 4) transparent = block[0] & 1 ? block[3] : 256;
    }
    // Leaves the frame's size at 0, by which both callers recognise a missing frame.
    if (kind != FRAME) return;
    left = codes.number(), top = codes.number();
    width = codes.number(), height = codes.number();
    const u32 looks = codes.byte();
    isInterlaced = looks & 0x40;
    if (const ByteView own = codes.palette(looks); !own.empty()) palette = own;
    // Makes the frame fit the canvas, so decodeGif() can write its pixels without checking
    // positions.
    canvasWidth = std::max(canvasWidth, left + width), canvasHeight = std::max(canvasHeight, top + height);
  }
};

// LZW: each new code stands for a sequence that was already written, namely that of the previous code and one
// more colour. The dictionary therefore holds positions in the frame. A frame may end early, but a truncated
// file is damaged.
bool unpack(GifReader& codes, Bytes& colors) {
  constexpr u32 MOST = 4096;
  struct Part {
    std::size_t begin, length;
  };
  std::array<Part, MOST> parts;
  const u32 colorBits = codes.byte();
  if (colorBits < 2 || colorBits > 8) return false;
  // With 2 colour bits, 4 clears, 5 ends, 6 is the first new code and codes start 3 bits wide.
  const u32 clear = 1 << colorBits, end = clear + 1;
  u32 known = end + 1, width = colorBits + 1, held = 0, heldBits = 0;
  std::size_t written = 0;
  std::optional<Part> former;
  ByteView block;
  while (written < colors.size()) {
    // Codes are packed from the lowest bit up and may straddle bytes and blocks.
    for (; heldBits < width; heldBits += 8) {
      if (block.empty()) block = codes.block();
      if (block.empty()) return false;
      held |= u32{block[0]} << heldBits;
      block = block.subspan(1);
    }
    const u32 code = held & ((1 << width) - 1);
    held >>= width, heldBits -= width;
    // A frame that ends early keeps only what was written; decodeGif() skips the rest.
    if (code == end) return colors.resize(written), written > 0;
    if (code == clear) {
      // Without a former part, the next code adds no entry.
      known = end + 1, width = colorBits + 1, former.reset();
      continue;
    }
    // Added before the current code is looked up, since that may already be the new one. Its last
    // colour is the first of the current sequence, which gets written right behind the former.
    // When 4096 entries are known, the dictionary stays as it is until a clear code.
    if (former && known < MOST) {
      parts[known++] = {former->begin, former->length + 1};
      if (known == 1u << width && width < 12) ++width;
    }
    if (code >= known) return false;
    // With 2 colour bits, codes 1 and 6 after a clear show the overlap: 6 becomes position 0 with
    // length 2, and copying it to position 1 reads the colour just written there. The result is 1,
    // 1, 1.
    const Part part{written, code < clear ? 1 : parts[code].length};
    if (code < clear)
      colors[written++] = static_cast<u8>(code);
    else  // byte by byte, because source and target may overlap
      for (std::size_t i = 0; i < part.length && written < colors.size(); ++i)
        colors[written++] = colors[parts[code].begin + i];
    former = part;
  }
  return true;
}

}  // namespace

PictureSize gifSize(ByteView bytes) {
  const Gif gif(bytes);
  if (gif.width == 0 || gif.height == 0) return {};
  return {gif.canvasWidth, gif.canvasHeight};
}

Pixels decodeGif(ByteView bytes) {
  Gif gif(bytes);
  Bytes colors(std::size_t{gif.width} * gif.height);
  if (colors.empty() || !unpack(gif.codes, colors)) return {};
  Pixels pixels{static_cast<int>(gif.canvasWidth), static_cast<int>(gif.canvasHeight),
                Bytes(std::size_t{4} * gif.canvasWidth * gif.canvasHeight)};
  // Counts stored rows across all passes, while y is the row in the frame. Interlaced, 8 rows
  // arrive as 0, 4, 2, 6, 1, 3, 5, 7.
  std::size_t row = 0;
  auto draw = [&](u32 first, u32 step) {
    for (u32 y = first; y < gif.height; y += step, ++row)
      for (u32 x = 0; x < gif.width; ++x) {
        const std::size_t at = row * gif.width + x;
        if (at >= colors.size() || colors[at] == gif.transparent) continue;
        const std::size_t color = colors[at];
        u8* pixel = &pixels.rgba[(std::size_t{gif.top + y} * gif.canvasWidth + gif.left + x) * 4];
        if (color * 3 + 2 < gif.palette.size()) std::memcpy(pixel, &gif.palette[color * 3], 3);
        // Drawn pixels are opaque, so the later multiplication by alpha does not change them.
        pixel[3] = 255;
      }
  };
  if (gif.isInterlaced)
    draw(0, 8), draw(4, 8), draw(2, 4), draw(1, 2);
  else
    draw(0, 1);
  return pixels;
}

}  // namespace engine
