/*
 * Stores pictures as a 12-byte header and one compressed frame, and restores them. The encoder
 * replaces the bytes below the first row by their difference from the byte one row above, modulo
 * 256; the decoder unpacks whole rows into a small buffer and adds back the row restored just
 * before. Both return an empty result when the library reports an error.
 */
#include "engine/codec/image_pix.h"

#include <zstd.h>

#include <memory>

namespace engine {
namespace {

constexpr u8 MAGIC[] = {'P', 'I', 'X', '1'};
constexpr std::size_t HEADER = 12;
constexpr int LEVEL = 1;
constexpr std::size_t AT_ONCE = 128 * 1024;

// Big-endian: the bytes 0, 0, 1, 2 give 258. The caller makes sure that four bytes exist at this
// position.
u32 numberAt(ByteView bytes, std::size_t at) {
  u32 value = 0;
  for (u8 byte : bytes.subspan(at, 4)) value = value << 8 | byte;
  return value;
}

using Decompressor = std::unique_ptr<ZSTD_DStream, decltype(&ZSTD_freeDStream)>;

}  // namespace

PictureSize pixSize(ByteView bytes) {
  if (bytes.size() <= HEADER) return {};
  return {numberAt(bytes, 4), numberAt(bytes, 8)};
}

// Processes a few rows at a time, which stay in the CPU's cache, so that memory is written once instead of
// three times.
Pixels decodePix(ByteView bytes) {
  auto [width, height] = pixSize(bytes);
  const std::size_t row = std::size_t{width} * 4, size = row * height;
  // The test for 0 comes first: it covers input too short to index at HEADER, and it keeps row
  // from being 0 in the division below. The frame's own size must match the header before memory
  // is reserved.
  if (size == 0 || ZSTD_getFrameContentSize(&bytes[HEADER], bytes.size() - HEADER) != size) return {};
  const Decompressor stream(ZSTD_createDStream(), ZSTD_freeDStream);
  // Holds whole rows: a width of 100 gives rows of 400 bytes, so 327 of them, 130800 bytes. A row
  // longer than AT_ONCE gets a buffer for itself.
  Bytes some(row * std::max<std::size_t>(1, AT_ONCE / row)), rgba;
  rgba.reserve(size);
  ZSTD_inBuffer in{bytes.data() + HEADER, bytes.size() - HEADER, 0};
  for (std::size_t left = 1; left != 0;) {
    ZSTD_outBuffer out{some.data(), some.size(), 0};
    while (left != 0 && out.pos < out.size) {
      const std::size_t before = in.pos + out.pos;
      left = ZSTD_decompressStream(stream.get(), &out, &in);
      // A call that neither reads nor writes means that the frame is cut off; without this test
      // the loop would not end.
      if (ZSTD_isError(left) || (left != 0 && in.pos + out.pos == before)) return {};
    }
    if (out.pos % row != 0 || rgba.size() + out.pos > size) return {};
    for (std::size_t at = 0; at < out.pos; at += row) {
      u8* __restrict line = &some[at];
      if (!rgba.empty()) {
        const u8* __restrict above = &rgba[rgba.size() - row];
        for (std::size_t i = 0; i < row; ++i) line[i] = static_cast<u8>(line[i] + above[i]);
      }
      rgba.insert(rgba.end(), line, line + row);
    }
  }
  if (rgba.size() != size) return {};
  return {static_cast<int>(width), static_cast<int>(height), std::move(rgba)};
}

Bytes encodePix(const Pixels& pixels) {
  if (pixels.isEmpty()) return {};
  Bytes differences = pixels.rgba;
  std::size_t row = static_cast<std::size_t>(pixels.width) * 4;
  // Subtracts the original row above, not its difference. Bytes wrap: 3 below 250 is stored as 9,
  // and 9 + 250 gives 3 again when decoding.
  for (std::size_t i = row; i < differences.size(); ++i)
    differences[i] = static_cast<u8>(pixels.rgba[i] - pixels.rgba[i - row]);

  Bytes bytes(std::begin(MAGIC), std::end(MAGIC));
  for (int side : {pixels.width, pixels.height})
    for (int shift = 24; shift >= 0; shift -= 8) bytes.push_back(static_cast<u8>(side >> shift));
  bytes.resize(HEADER + ZSTD_compressBound(differences.size()));
  std::size_t size =
      ZSTD_compress(&bytes[HEADER], bytes.size() - HEADER, differences.data(), differences.size(), LEVEL);
  if (ZSTD_isError(size)) return {};
  bytes.resize(HEADER + size);
  return bytes;
}

}  // namespace engine
