#include "engine/codec/image.h"

#include <SDL_image.h>
#include <png.h>

#include "engine/codec/image_pix.h"
#include "engine/core/errors.h"
#include "engine/display/gpu.h"

namespace engine {
namespace {

struct PictureBytes {
  ByteView bytes;
  u32 at(std::size_t index) const { return index < bytes.size() ? bytes[index] : 0; }
  u32 big(std::size_t index) const { return at(index) << 8 | at(index + 1); }
  u32 little(std::size_t index) const { return at(index + 1) << 8 | at(index); }
};

bool isSoundSize(double width, double height) { return width * height <= 32 << 20; }

// The canvas, and the first picture on it, which has a size of its own.
bool isSoundGif(const PictureBytes& gif) {
  auto palette = [&](std::size_t flags) {
    return gif.at(flags) & 0x80 ? std::size_t{3} << ((gif.at(flags) & 7) + 1) : 0;
  };
  std::size_t at = 13 + palette(10);
  while (gif.at(at) == 0x21) {  // an extension: blocks behind their lengths, until one of 0
    for (at += 2; gif.at(at) != 0;) at += gif.at(at) + 1;
    ++at;
  }
  return gif.at(at) == 0x2C && isSoundSize(gif.little(6), gif.little(8)) &&
         isSoundSize(gif.little(at + 5), gif.little(at + 7));
}

// Passes over what decoders pass over, so that both find the same frame.
std::optional<PixSize> jpegSize(const PictureBytes& jpeg) {
  for (std::size_t at = 2; at < jpeg.bytes.size();) {
    while (at < jpeg.bytes.size() && jpeg.at(at) != 0xFF) ++at;
    while (jpeg.at(at) == 0xFF) ++at;
    u32 kind = jpeg.at(at++);
    if (kind <= 1 || (kind >= 0xD0 && kind <= 0xD7)) continue;  // these have no content
    bool isFrame = kind >= 0xC0 && kind <= 0xCF && kind != 0xC4 && kind != 0xC8 && kind != 0xCC;
    if (isFrame) return PixSize{jpeg.big(at + 5), jpeg.big(at + 3)};
    at += std::max(2u, jpeg.big(at));
  }
  return {};
}

// Of a PIX, PNG or JPEG, by its header.
std::optional<PixSize> claimedSize(ByteView bytes) {
  if (isPix(bytes)) return pixSize(bytes);
  PictureBytes picture{bytes};
  if (picture.at(0) == 0x89)  // PNG
    return PixSize{picture.big(16) << 16 | picture.big(18), picture.big(20) << 16 | picture.big(22)};
  return picture.big(0) == 0xFFD8 ? jpegSize(picture) : std::nullopt;
}

// The size that a picture claims is checked before anything is allocated for it.
bool hasSoundSize(ByteView bytes) {
  if (auto size = claimedSize(bytes)) return isSoundSize(size->width, size->height);
  return !bytes.empty() && bytes[0] == 'G' && isSoundGif({bytes});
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

std::optional<Pixels> standInFor(ByteView bytes) {
  const auto size = Gpu::usesStandIns ? claimedSize(bytes) : std::nullopt;
  if (!size || size->width == 0 || size->height == 0 || !isSoundSize(size->width, size->height)) return {};
  return Pixels{static_cast<int>(size->width), static_cast<int>(size->height), {128, 128, 128, 255}};
}

Pixels decodeImage(ByteView bytes) {
  if (!hasSoundSize(bytes)) {
    note("not a picture: " + std::to_string(bytes.size()) + " bytes");
    return {};
  }
  if (isPix(bytes)) {
    Pixels pixels = decodePix(bytes);
    return pixels.isEmpty() ? refuse("it is damaged") : std::move(pixels);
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
