#include "engine/codec/image.h"

#include <SDL_image.h>
#include <png.h>

#include "engine/core/errors.h"

namespace engine {
namespace {

// The size that a picture claims is checked before anything is allocated for it.
bool hasSoundSize(ByteView bytes) {
  auto at = [&](std::size_t index) { return index < bytes.size() ? u32{bytes[index]} : 0; };
  auto big = [&](std::size_t index) { return at(index) << 8 | at(index + 1); };
  auto isSound = [](double width, double height) { return width * height <= 64 << 20; };
  if (at(0) == 0x89) return isSound(big(16) << 16 | big(18), big(20) << 16 | big(22));  // PNG
  if (at(0) == 'G') return isSound(at(7) << 8 | at(6), at(9) << 8 | at(8));             // GIF
  for (std::size_t marker = 2; at(0) == 0xFF && at(marker) == 0xFF;) {                  // JPEG
    u32 kind = at(marker + 1);
    bool isFrame = kind >= 0xC0 && kind <= 0xCF && kind != 0xC4 && kind != 0xC8 && kind != 0xCC;
    if (isFrame) return isSound(big(marker + 7), big(marker + 5));
    marker += 2 + std::max(2u, big(marker + 2));
  }
  return false;
}

Pixels refuse(const char* why) {
  note(std::string("picture not read: ") + why);
  return {};
}

// SDL would read on for ever behind the end of a picture that is cut short.
Pixels decodePng(ByteView bytes) {
  png_image image{};
  image.version = PNG_IMAGE_VERSION;
  if (!png_image_begin_read_from_memory(&image, bytes.data(), bytes.size())) return refuse(image.message);
  image.format = PNG_FORMAT_RGBA;
  Pixels pixels{static_cast<int>(image.width), static_cast<int>(image.height), Bytes(PNG_IMAGE_SIZE(image))};
  if (!png_image_finish_read(&image, nullptr, pixels.rgba.data(), 0, nullptr)) return refuse(image.message);
  return pixels;
}

Pixels decodeOther(ByteView bytes) {
  using Surface = std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)>;
  static const int formats [[maybe_unused]] = IMG_Init(IMG_INIT_JPG);
  Surface loaded(IMG_Load_RW(SDL_RWFromConstMem(bytes.data(), static_cast<int>(bytes.size())), 1),
                 SDL_FreeSurface);
  Surface plain(loaded ? SDL_ConvertSurfaceFormat(loaded.get(), SDL_PIXELFORMAT_RGBA32, 0) : nullptr,
                SDL_FreeSurface);
  if (!plain) return refuse(SDL_GetError());
  Pixels pixels{plain->w, plain->h, {}};
  std::size_t row = static_cast<std::size_t>(plain->w) * 4;
  pixels.rgba.resize(row * static_cast<std::size_t>(plain->h));
  for (int y = 0; y < plain->h; ++y)
    std::memcpy(&pixels.rgba[row * static_cast<std::size_t>(y)],
                static_cast<u8*>(plain->pixels) + y * plain->pitch, row);
  return pixels;
}

}  // namespace

void multiplyAlpha(Pixels& pixels) {
  for (std::size_t i = 0; i + 3 < pixels.rgba.size(); i += 4) {
    u8* p = &pixels.rgba[i];
    if (p[3] == 255) continue;
    for (int c = 0; c < 3; ++c) p[c] = static_cast<u8>((p[c] * p[3] + 127) / 255);
  }
}

void divideAlpha(Pixels& pixels) {
  for (std::size_t i = 0; i + 3 < pixels.rgba.size(); i += 4) {
    u8* p = &pixels.rgba[i];
    if (p[3] == 255 || p[3] == 0) continue;
    for (int c = 0; c < 3; ++c) p[c] = static_cast<u8>(std::min(255, (p[c] * 255 + p[3] / 2) / p[3]));
  }
}

Pixels decodeImage(ByteView bytes) {
  if (!hasSoundSize(bytes)) {
    note("not a picture: " + std::to_string(bytes.size()) + " bytes");
    return {};
  }
  Pixels pixels = bytes[0] == 0x89 ? decodePng(bytes) : decodeOther(bytes);
  multiplyAlpha(pixels);
  return pixels;
}

Bytes encodePng(const Pixels& pixels) {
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
