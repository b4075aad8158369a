#include "engine/codec/image_pix.h"

#include <zstd.h>

namespace engine {
namespace {

constexpr u8 kMagic[] = {'P', 'I', 'X', '1'};
constexpr std::size_t kHeader = 12;
constexpr int kLevel = 1;

u32 numberAt(ByteView bytes, std::size_t at) {
  u32 value = 0;
  for (u8 byte : bytes.subspan(at, 4)) value = value << 8 | byte;
  return value;
}

void addRow(u8* __restrict row, const u8* __restrict above, std::size_t length) {
  for (std::size_t i = 0; i < length; ++i) row[i] = static_cast<u8>(row[i] + above[i]);
}

}  // namespace

bool isPix(ByteView bytes) { return bytes.size() > kHeader && std::ranges::equal(bytes.first(4), kMagic); }

PixSize pixSize(ByteView bytes) { return {numberAt(bytes, 4), numberAt(bytes, 8)}; }

Pixels decodePix(ByteView bytes) {
  auto [width, height] = pixSize(bytes);
  std::size_t row = std::size_t{width} * 4;
  Bytes rgba(row * height);
  ByteView frame = bytes.subspan(kHeader);
  if (rgba.empty() || ZSTD_decompress(rgba.data(), rgba.size(), frame.data(), frame.size()) != rgba.size())
    return {};
  for (std::size_t at = row; at < rgba.size(); at += row) addRow(&rgba[at], &rgba[at - row], row);
  return {static_cast<int>(width), static_cast<int>(height), std::move(rgba)};
}

Bytes encodePix(const Pixels& pixels) {
  if (pixels.isEmpty()) return {};
  Bytes differences = pixels.rgba;
  std::size_t row = static_cast<std::size_t>(pixels.width) * 4;
  for (std::size_t i = row; i < differences.size(); ++i)
    differences[i] = static_cast<u8>(pixels.rgba[i] - pixels.rgba[i - row]);

  Bytes bytes(std::begin(kMagic), std::end(kMagic));
  for (int side : {pixels.width, pixels.height})
    for (int shift = 24; shift >= 0; shift -= 8) bytes.push_back(static_cast<u8>(side >> shift));
  bytes.resize(kHeader + ZSTD_compressBound(differences.size()));
  std::size_t size =
      ZSTD_compress(&bytes[kHeader], bytes.size() - kHeader, differences.data(), differences.size(), kLevel);
  if (ZSTD_isError(size)) return {};
  bytes.resize(kHeader + size);
  return bytes;
}

}  // namespace engine
