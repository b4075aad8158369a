/*
 * Checks that the image decoder returns an empty picture for input that is cut short or claims too
 * large a size, after first showing that the intact PNG and GIF decode.
 */
#include "engine/codec/image.h"

#include <gtest/gtest.h>

#include "engine/core/errors.h"

using namespace engine;

namespace {

TEST(DecodeImage, RefusesWhatIsCutShortOrTooLarge) {
  onNote([](std::string_view) {});
  Pixels pixels{9, 7, Bytes(9 * 7 * 4, 255)};
  Bytes png = encodePng(pixels);
  EXPECT_EQ(decodeImage(png).rgba, pixels.rgba);
  // The last chunk of a PNG takes 12 bytes, so each length tried here loses at least one byte that
  // comes before it.
  for (std::size_t length = 0; length + 12 < png.size(); ++length)  // the last chunk contains no data
    EXPECT_TRUE(decodeImage(ByteView(png).first(length)).isEmpty()) << length;

  Bytes gif{'G', 'I', 'F', '8',  '9', 'a', 2, 0, 2, 0, 0x80, 0, 0, 255, 255, 255,  0,    0, 0, 0x21, 0xFE,
            1,   'c', 0,   0x2C, 0,   0,   0, 0, 2, 0, 2,    0, 0, 2,   3,   0x44, 0x34, 5, 0, 0x3B};
  // The unchanged bytes must decode, or the refusal below would say nothing about the frame's
  // size.
  EXPECT_EQ(decodeImage(gif).width, 2);
  // The size of the frame, which exceeds the canvas.
  for (std::size_t at : {29, 31}) gif[at] = gif[at + 1] = 255;
  EXPECT_TRUE(decodeImage(gif).isEmpty());
  Bytes jpeg{0xFF, 0xD8, 7, 0xFF, 0xFF, 0xFF, 0xC0, 0, 17, 8, 255, 255, 255, 255, 3, 1, 0x11, 0};
  EXPECT_TRUE(decodeImage(jpeg).isEmpty());
  onNote({});
}

}  // namespace
