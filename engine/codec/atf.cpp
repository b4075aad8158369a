/*
 * Reads and writes ATF texture containers. read() checks the header, finds the layout by which the
 * lengths add up, and keeps the mip levels of one coding that can be decoded. decode() then turns
 * the largest level into pixels. write() goes the other way, but produces a single JPEG XR level
 * with sides padded to powers of two.
 */
#include "engine/codec/atf.h"

#include <bit>

#include "engine/codec/image_jxr.h"
#include "engine/core/errors.h"

namespace engine {
namespace {

// The logarithm of the largest side (8192 pixels), and the number of mip levels.
constexpr int MOST_SIDE = 13, MOST_LEVELS = 14;

// Reads with bounds checks; returns nothing beyond the end.
struct Reader {
  // Once a read fails, isSound stays false and later reads give zero or nothing. Callers can
  // therefore read several fields and test once at the end.
  ByteView rest;
  bool isSound = true;
  u32 number(std::size_t bytes) {
    u32 value = 0;
    // The highest byte comes first: the bytes 1 and 2 give 258.
    for (u8 byte : take(bytes)) value = value << 8 | byte;
    return value;
  }
  ByteView take(std::size_t bytes) {
    isSound = isSound && bytes <= rest.size();
    if (!isSound) return {};
    ByteView taken = rest.first(bytes);
    rest = rest.subspan(bytes);
    return taken;
  }
};

// The layout behind the header differs between versions: the size of length fields, and the number of
// encodings of each level. All variants are tried, and the one that ends exactly at the end of the container
// is used.
using Levels = std::vector<std::array<ByteView, 4>>;
std::optional<Levels> readLevels(ByteView data, int count, std::size_t lengthBytes, std::size_t codings) {
  Reader reader{data};
  Levels levels(static_cast<std::size_t>(count));
  for (auto& level : levels)
    for (std::size_t i = 0; i < codings; ++i) level[i] = reader.take(reader.number(lengthBytes));
  if (!reader.isSound || !reader.rest.empty()) return {};
  return levels;
}

// Null means that the format is accepted, which holds for 0, 1, 3 and 5 without the cube bit.
const char* refusal(int format, bool isCube) {
  if (isCube) return "cube maps are not read";
  if (format == 2 || format == 4) return "blocks that are coded once more are not read";
  return format > 5 ? "unknown format" : nullptr;
}

}  // namespace

std::optional<Atf> Atf::read(ByteView bytes) {
  auto refuse = [](const std::string& why) -> std::optional<Atf> {
    note("texture refused: " + why);
    return {};
  };
  if (!isAtf(bytes) || bytes.size() < 8) return refuse("no texture container");
  // In the older form byte 6 holds the kind, where 255 would be a cube map of format 127. That is
  // refused anyway, so the value can mark the newer form.
  bool isPresentForm = bytes[6] == 255;
  Reader reader{bytes.subspan(isPresentForm ? 8 : 3)};
  // Narrows the view to the stated length, so bytes after the container are not taken for levels.
  reader.rest = reader.take(reader.number(isPresentForm ? 4 : 3));
  auto size = reader.rest.data() + reader.rest.size() - bytes.data();
  u32 kind = reader.number(1);
  auto width = static_cast<int>(reader.number(1)), height = static_cast<int>(reader.number(1));
  auto count = static_cast<int>(reader.number(1));
  if (!reader.isSound) return refuse("it is cut short");
  int format = static_cast<int>(kind & 127);
  if (const char* why = refusal(format, kind & 128))
    return refuse(std::string(why) + ", format " + std::to_string(format));
  // The sides are exponents, 10 meaning 1024 pixels, so they must be checked before the shifts
  // below. At least one level is needed because front() is used later.
  if (width > MOST_SIDE || height > MOST_SIDE || count < 1 || count > MOST_LEVELS)
    return refuse("its size makes no sense");

  Atf atf{.coding = format < 2 ? Coding::JpegXr : Coding::Blocks,
          .width = 1 << width,
          .height = 1 << height,
          .size = size};
  std::optional<Levels> levels;
  // The first layout that fits is kept, so the order decides if several would. JPEG XR has one
  // coding for each level.
  for (std::size_t lengthBytes : {4, 3})
    for (std::size_t codings : {3, 4}) {
      if (atf.coding == Coding::JpegXr) codings = 1;
      if (!levels) levels = readLevels(reader.rest, count, lengthBytes, codings);
    }
  if (!levels) return refuse("its lengths do not add up");
  std::size_t chosen = 0;
  if (atf.coding == Coding::Blocks) {
    atf.blocks = format == 5 ? BlockFormat::Dxt5 : BlockFormat::Dxt1;
    // Format 3 may leave its first coding empty; the third is then read as ETC1.
    if (levels->front()[0].empty() && format == 3) {
      atf.blocks = BlockFormat::Etc1;
      chosen = 2;
    }
  }
  for (int i = 0; i < count; ++i) {
    ByteView level = (*levels)[static_cast<std::size_t>(i)][chosen];
    // The size of JPEG XR data is not known beforehand, so one byte is enough here. Blocks must be
    // complete for the level's size, where no side falls below 1: 8 x 2 is followed by 4 x 1 and 2
    // x 1.
    std::size_t needed = atf.coding == Coding::JpegXr ? 1
                                                      : blockBytes(atf.blocks, std::max(1, atf.width >> i),
                                                                   std::max(1, atf.height >> i));
    // Stops instead of skipping, so that an index in the list remains the mip level.
    if (level.size() < needed) break;
    atf.levels.push_back(level);
  }
  return atf.levels.empty() ? refuse("none of its codings can be read") : atf;
}

Pixels Atf::decode() const {
  // Needs at least one level, which read() ensures by refusing a container without any.
  return coding == Coding::JpegXr ? decodeJpegXr(levels[0], width, height)
                                  : decodeBlocks(blocks, levels[0], width, height);
}

Bytes Atf::write(const Pixels& pixels) {
  // The exponent of the next power of two: 100 rounds up to 128 and gives 7, while 64 gives 6.
  auto side = [](int length) { return std::countr_zero(std::bit_ceil(static_cast<u32>(length))); };
  int across = side(pixels.width), down = side(pixels.height);
  if (pixels.isEmpty() || std::max(across, down) > MOST_SIDE) return {};
  // Repeats the last column and row in the padding, so that scaled images have no visible edge there.
  Pixels padded{1 << across, 1 << down, {}};
  padded.rgba.reserve(std::size_t{4} << (across + down));
  bool hasAlpha = false;
  for (int y = 0; y < padded.height; ++y)
    for (int x = 0; x < padded.width; ++x) {
      // Clamping both coordinates repeats the edge: with a width of 100, columns 100 to 127 copy
      // column 99.
      auto index =
          std::ptrdiff_t{std::min(y, pixels.height - 1)} * pixels.width + std::min(x, pixels.width - 1);
      auto from = pixels.rgba.begin() + index * 4;
      padded.rgba.insert(padded.rgba.end(), from, from + 4);
      hasAlpha = hasAlpha || from[3] != 255;
    }

  // The 255 at byte 6 is what read() recognises as the newer form with lengths of four bytes.
  Bytes coded = encodeJpegXr(padded, hasAlpha), atf{'A', 'T', 'F', 0, 0, 0, 255, 3};
  if (coded.empty()) return {};
  auto append = [&](std::size_t number) {
    for (int shift = 24; shift >= 0; shift -= 8) atf.push_back(static_cast<u8>(number >> shift));
  };
  // The length counts what follows it: four single bytes, the four-byte length of the level, and
  // the level.
  append(coded.size() + 8);
  // As a number, hasAlpha is the format, 0 or 1, both of which read() takes as JPEG XR.
  atf.insert(atf.end(), {hasAlpha, static_cast<u8>(across), static_cast<u8>(down), 1});
  append(coded.size());
  atf.insert(atf.end(), coded.begin(), coded.end());
  return atf;
}

}  // namespace engine
