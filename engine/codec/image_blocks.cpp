/*
 * Expands compressed textures into RGBA. decodeBlocks() checks the length of the input once, so
 * the block decoders read their 8 bytes without further checks. Each block is decoded into 16
 * scratch pixels, and the part inside the image is copied to its place.
 */
#include "engine/codec/image_blocks.h"

#include "engine/codec/image.h"

namespace engine {
namespace {

using Block = std::array<std::array<u8, 4>, 16>;  // rows of pixels

// The cast keeps a top byte of 128 or more from being shifted into the sign of an int.
u32 little(const u8* p) { return p[0] | p[1] << 8 | p[2] << 16 | static_cast<u32>(p[3]) << 24; }

void decodeColors(const u8* in, bool mayBeShort, Block& out) {
  u32 ends = little(in), picks = little(in + 4);
  auto expand = [](u32 c) {
    u32 r = c >> 11 & 31, g = c >> 5 & 63, b = c & 31;
    // Repeats the upper bits in the lower ones, so that the full range is reached: 31 becomes 248
    // | 7 = 255 and 16 becomes 132.
    return std::array<u8, 4>{static_cast<u8>(r << 3 | r >> 2), static_cast<u8>(g << 2 | g >> 4),
                             static_cast<u8>(b << 3 | b >> 2), 255};
  };
  std::array<u8, 4> palette[4] = {expand(ends & 0xFFFF), expand(ends >> 16), {0, 0, 0, 255}, {0, 0, 0, 255}};
  bool isShort = mayBeShort && (ends & 0xFFFF) <= ends >> 16;  // this mode has three colours and black
  for (std::size_t c = 0; c < 3; ++c) {
    int a = palette[0][c], b = palette[1][c];
    // For ends 255 and 0 the long mode adds 170 and 85, the short mode only 127.
    palette[2][c] = static_cast<u8>(isShort ? (a + b) / 2 : (2 * a + b) / 3);
    if (!isShort) palette[3][c] = static_cast<u8>((a + 2 * b) / 3);
  }
  // Two bits for each pixel, the lowest for the first.
  for (std::size_t i = 0; i < 16; ++i) out[i] = palette[picks >> 2 * i & 3];
}

void decodeAlpha(const u8* in, Block& out) {
  int a = in[0], b = in[1];
  u8 palette[8] = {in[0], in[1], 0, 0, 0, 0, 0, 255};
  // If a > b, six steps lie between the ends: 200 and 60 give 180 first. Otherwise there are four,
  // and entries 6 and 7 stay 0 and 255.
  for (int i = 1; i < 7; ++i)
    if (a > b || i < 5)
      palette[i + 1] = static_cast<u8>(a > b ? ((7 - i) * a + i * b) / 7 : ((5 - i) * a + i * b) / 5);
  u64 picks = little(in + 2) | u64{in[6]} << 32 | u64{in[7]} << 40;
  for (std::size_t i = 0; i < 16; ++i) out[i][3] = palette[picks >> 3 * i & 7];
}

void decodeEtc1(const u8* in, Block& out) {
  static constexpr int STEPS[8][2] = {{2, 8},   {5, 17},  {9, 29},   {13, 42},
                                      {18, 60}, {24, 80}, {33, 106}, {47, 183}};
  bool isClose = in[3] & 2, isFlipped = in[3] & 1;
  int base[2][3];  // of the two halves of a block, which are side by side or above each other
  for (int c = 0; c < 3; ++c) {
    if (isClose) {
      int first = in[c] >> 3, step = in[c] & 7;
      // The second colour is stored as a difference from -4 to 3. Byte 0x86 holds 16 and 6,
      // meaning -2, so the second is 14.
      int second = (first + (step < 4 ? step : step - 8)) & 31;
      base[0][c] = first << 3 | first >> 2, base[1][c] = second << 3 | second >> 2;
    } else {
      // Four bits each, and 15 * 17 = 255: byte 0xA3 gives 170 and 51.
      base[0][c] = (in[c] >> 4) * 17, base[1][c] = (in[c] & 15) * 17;
    }
  }
  u32 signs = in[4] << 8 | in[5], large = in[6] << 8 | in[7];
  for (u32 x = 0; x < 4; ++x)
    for (u32 y = 0; y < 4; ++y) {
      // The bits run down the columns but the output runs along rows: x = 2, y = 1 uses bit 9 and
      // pixel 6.
      u32 bit = x * 4 + y;
      int half = (isFlipped ? y : x) >= 2;
      int step = STEPS[in[3] >> (half ? 2 : 5) & 7][large >> bit & 1];
      if (signs >> bit & 1) step = -step;
      for (std::size_t c = 0; c < 3; ++c)
        out[y * 4 + x][c] = static_cast<u8>(std::clamp(base[half][c] + step, 0, 255));
      out[y * 4 + x][3] = 255;
    }
}

}  // namespace

std::size_t blockBytes(BlockFormat format, int width, int height) {
  // Partial blocks count as whole ones: 5 x 3 pixels take two blocks.
  auto blocks = static_cast<std::size_t>((width + 3) / 4) * static_cast<std::size_t>((height + 3) / 4);
  return blocks * (format == BlockFormat::Dxt5 ? 16 : 8);
}

Pixels decodeBlocks(BlockFormat format, ByteView bytes, int width, int height) {
  if (bytes.size() < blockBytes(format, width, height)) return {};
  Pixels pixels{width, height, Bytes(std::size_t{4} * static_cast<u32>(width) * static_cast<u32>(height))};
  const u8* in = bytes.data();
  Block block;
  for (int top = 0; top < height; top += 4)
    for (int left = 0; left < width; left += 4) {
      switch (format) {
        case BlockFormat::Dxt1: decodeColors(in, true, block); break;
        // Alpha is stored first but decoded last, because decodeColors() sets it to 255. The extra
        // 8 makes the step 16 bytes.
        case BlockFormat::Dxt5: decodeColors(in + 8, false, block), decodeAlpha(in, block), in += 8; break;
        case BlockFormat::Etc1: decodeEtc1(in, block); break;
      }
      in += 8;
      // Clips at the right edge: at width 6 the second block supplies 2 pixels, 8 bytes.
      auto row = static_cast<std::size_t>(std::min(4, width - left)) * 4;
      for (int y = 0; y < 4 && top + y < height; ++y)
        std::memcpy(&pixels.rgba[(static_cast<std::size_t>(top + y) * static_cast<u32>(width) +
                                  static_cast<u32>(left)) *
                                 4],
                    &block[static_cast<std::size_t>(y) * 4], row);
    }
  // Only this format carries alpha; the others come out opaque.
  if (format == BlockFormat::Dxt5) multiplyAlpha(pixels);
  return pixels;
}

}  // namespace engine
