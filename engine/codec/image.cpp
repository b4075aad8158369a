/*
 * Turns encoded pictures into premultiplied RGBA pixels and back into PNG. The signature picks an
 * entry of the format table, whose size function reads just the header. Only if that size is
 * acceptable does decodeImage() run the entry's decoder, and it multiplies by alpha afterwards
 * unless the format already delivers that. A failure on the way ends in empty pixels and a logged
 * reason.
 */
#include "engine/codec/image.h"

#include <SDL_image.h>
#include <png.h>

#include "engine/codec/image_gif.h"
#include "engine/codec/image_pix.h"
#include "engine/core/bytes.h"
#include "engine/core/errors.h"

namespace engine {
namespace {

// Reads big-endian numbers; bytes beyond the end count as 0, so the size functions need no checks
// of their own.
struct PictureBytes {
  ByteView bytes;
  u32 at(std::size_t index) const { return index < bytes.size() ? bytes[index] : 0; }
  u32 big(std::size_t index) const { return at(index) << 8 | at(index + 1); }
};

PictureSize pngSize(ByteView bytes) {
  // The first chunk's content starts at 16, behind the signature, chunk length and chunk type:
  // four bytes of width, then four of height.
  const PictureBytes png{bytes};
  return {png.big(16) << 16 | png.big(18), png.big(20) << 16 | png.big(22)};
}

// Skips the same segments as the decoder does, so that both find the same frame.
PictureSize jpegSize(ByteView bytes) {
  const PictureBytes jpeg{bytes};
  // Starts behind the two-byte start marker. Both inner loops stop at the end of the data, where
  // at() returns 0.
  for (std::size_t at = 2; at < bytes.size();) {
    while (at < bytes.size() && jpeg.at(at) != 0xFF) ++at;
    while (jpeg.at(at) == 0xFF) ++at;
    u32 kind = jpeg.at(at++);
    if (kind <= 1 || (kind >= 0xD0 && kind <= 0xD7)) continue;  // markers without content
    // C4, C8 and CC lie in the range of frame markers but do not start a frame.
    bool isFrame = kind >= 0xC0 && kind <= 0xCF && kind != 0xC4 && kind != 0xC8 && kind != 0xCC;
    // The segment begins with two bytes of length and one of precision, then height before width.
    if (isFrame) return {jpeg.big(at + 5), jpeg.big(at + 3)};
    // The length includes its own two bytes. Taking at least 2 keeps the loop advancing on a
    // damaged length of 0.
    at += std::max(2u, jpeg.big(at));
  }
  return {};
}

Pixels refuse(const char* why) {
  note(std::string("picture not read: ") + why);
  return {};
}

// Uses libpng directly, because SDL does not stop reading at the end of a truncated file.
Pixels decodePng(ByteView bytes) {
  png_image image{};
  image.version = PNG_IMAGE_VERSION;
  if (!png_image_begin_read_from_memory(&image, bytes.data(), bytes.size())) return {};
  // Makes libpng convert every colour type to 8-bit RGBA, so the buffer size follows from width
  // and height alone.
  image.format = PNG_FORMAT_RGBA;
  Pixels pixels{static_cast<int>(image.width), static_cast<int>(image.height), Bytes(PNG_IMAGE_SIZE(image))};
  if (!png_image_finish_read(&image, nullptr, pixels.rgba.data(), 0, nullptr)) return {};
  return pixels;
}

Pixels decodeJpeg(ByteView bytes) {
  using Source = std::unique_ptr<SDL_RWops, decltype(&SDL_FreeRW)>;
  using Surface = std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)>;
  // A static local is initialised once, even if several threads arrive together.
  static const int formats [[maybe_unused]] = IMG_Init(IMG_INIT_JPG);
  const Source source(SDL_RWFromConstMem(bytes.data(), static_cast<int>(bytes.size())), SDL_FreeRW);
  Surface loaded(IMG_LoadJPG_RW(source.get()), SDL_FreeSurface);
  Surface plain(loaded ? SDL_ConvertSurfaceFormat(loaded.get(), SDL_PIXELFORMAT_RGBA32, 0) : nullptr,
                SDL_FreeSurface);
  if (!plain) return {};
  Pixels pixels{plain->w, plain->h, {}};
  std::size_t row = static_cast<std::size_t>(plain->w) * 4;
  pixels.rgba.resize(row * static_cast<std::size_t>(plain->h));
  // Row by row, because a surface's pitch may be larger than its width times 4.
  for (int y = 0; y < plain->h; ++y)
    std::memcpy(&pixels.rgba[row * static_cast<std::size_t>(y)],
                static_cast<u8*>(plain->pixels) + y * plain->pitch, row);
  return pixels;
}

// The first bytes select the only decoder that gets the file. Its size is checked before memory is allocated.
struct Format {
  std::string_view signature;
  PictureSize (*size)(ByteView);
  Pixels (*decode)(ByteView);
  // True if the decoder delivers premultiplied colours; multiplying again would darken them.
  bool isMultiplied = false;

  static const Format* of(ByteView bytes) {
    static constexpr Format ALL[] = {{"PIX1", pixSize, decodePix, true},
                                     {"\x89PNG", pngSize, decodePng},
                                     {"\xFF\xD8\xFF", jpegSize, decodeJpeg},
                                     {"GIF8", gifSize, decodeGif}};
    for (const Format& format : ALL)
      if (textOf(bytes).starts_with(format.signature)) return &format;
    return nullptr;
  }
};

}  // namespace

void multiplyAlpha(Pixels& pixels) {
  for (std::size_t i = 0; i + 3 < pixels.rgba.size(); i += 4) {
    u8* p = &pixels.rgba[i];
    if (p[3] == 255) continue;
    // Adding 127 rounds to nearest: 200 at alpha 128 gives 25727 / 255 = 100.
    for (int c = 0; c < 3; ++c) p[c] = static_cast<u8>((p[c] * p[3] + 127) / 255);
  }
}

void divideAlpha(Pixels& pixels) {
  for (std::size_t i = 0; i + 3 < pixels.rgba.size(); i += 4) {
    u8* p = &pixels.rgba[i];
    // Opaque pixels need no change, and alpha 0 would divide by zero.
    if (p[3] == 255 || p[3] == 0) continue;
    // Not an exact inverse: 100 at alpha 128 gives 25564 / 128 = 199, not 200. The minimum catches
    // colours above their alpha.
    for (int c = 0; c < 3; ++c) p[c] = static_cast<u8>(std::min(255, (p[c] * 255 + p[3] / 2) / p[3]));
  }
}

std::optional<PictureSize> imageSize(ByteView bytes) {
  constexpr u64 MOST_PIXELS = 32 << 20;
  const Format* format = Format::of(bytes);
  const PictureSize size = format ? format->size(bytes) : PictureSize{};
  // Multiplied in 64 bits, because 65536 x 65536 would wrap to 0 in 32. The limit just admits 8192
  // x 4096.
  const u64 pixels = u64{size.width} * size.height;
  return pixels > 0 && pixels <= MOST_PIXELS ? std::optional(size) : std::nullopt;
}

Pixels decodeImage(ByteView bytes) {
  if (!imageSize(bytes)) return refuse("it is none, or too large");
  // Cannot be null here: imageSize() finds no size without a format.
  const Format* format = Format::of(bytes);
  Pixels pixels = format->decode(bytes);
  if (pixels.isEmpty()) return refuse("it is damaged");
  if (!format->isMultiplied) multiplyAlpha(pixels);
  return pixels;
}

Bytes encodePng(const Pixels& pixels) {
  // A copy, since the caller's pixels must stay premultiplied.
  Pixels plain = pixels;
  divideAlpha(plain);
  png_image image{};
  image.version = PNG_IMAGE_VERSION;
  image.width = static_cast<u32>(pixels.width), image.height = static_cast<u32>(pixels.height);
  image.format = PNG_FORMAT_RGBA;
  Bytes bytes(PNG_IMAGE_PNG_SIZE_MAX(image));
  png_alloc_size_t size = bytes.size();
  if (pixels.isEmpty() ||
      !png_image_write_to_memory(&image, bytes.data(), &size, 0, plain.rgba.data(), 0, nullptr))
    return {};
  bytes.resize(size);
  return bytes;
}

}  // namespace engine
