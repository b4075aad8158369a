#include "engine/codec/image.h"

#include <gtest/gtest.h>

#include "engine/codec/encoding.h"
#include "engine/core/errors.h"
#include "engine/store/file.h"

using namespace engine;

namespace {

TEST(DecodeImage, RefusesWhatIsCutShortOrTooLarge) {
  onNote([](std::string_view) {});
  Pixels pixels{9, 7, Bytes(9 * 7 * 4, 255)};
  Bytes png = encodePng(pixels);
  EXPECT_EQ(decodeImage(png).rgba, pixels.rgba);
  for (std::size_t length = 0; length + 12 < png.size(); ++length)  // the last part holds nothing
    EXPECT_TRUE(decodeImage(ByteView(png).first(length)).isEmpty()) << length;

  Bytes gif{'G', 'I', 'F', '8',  '9', 'a', 2, 0, 2, 0, 0x80, 0, 0, 255, 255, 255,  0,    0, 0, 0x21, 0xFE,
            1,   'c', 0,   0x2C, 0,   0,   0, 0, 2, 0, 2,    0, 0, 2,   3,   0x44, 0x34, 5, 0, 0x3B};
  EXPECT_EQ(decodeImage(gif).width, 2);
  for (std::size_t at : {29, 31}) gif[at] = gif[at + 1] = 255;  // the picture on the small canvas
  EXPECT_TRUE(decodeImage(gif).isEmpty());
  Bytes jpeg{0xFF, 0xD8, 7, 0xFF, 0xFF, 0xFF, 0xC0, 0, 17, 8, 255, 255, 255, 255, 3, 1, 0x11, 0};
  EXPECT_TRUE(decodeImage(jpeg).isEmpty());
  onNote({});
}

// Each ended the client once, or took gigabytes.
TEST(DecodeImage, RefusesWhatHasEndedTheClient) {
  onNote([](std::string_view) {});
  const List<File> pictures = File(INPUTS).resolve("picture").list();
  EXPECT_FALSE(pictures.empty());
  for (const File& picture : pictures)
    EXPECT_TRUE(decodeImage(*picture.readAll()).isEmpty()) << picture.name();
  onNote({});
}

// 31 x 23 pixels at (2, 1) of a larger canvas, with a comment, a transparent colour, and its rows in four
// passes.
TEST(DecodeImage, ReadsAGif) {
  constexpr std::string_view kGif =
      "R0lGODlhIgAZAIQAAAD/AAj3ARDvAhjnAyDfBCjXBTDPBjjHB0C/CEi3CVCvClinC2CfDGiXDXCPDniHD4B/"
      "EIh3EZBvEphnE6BfFKhX"
      "FbBPFrhHF8A/GMg3GdAvGtgnG+AfHOgXHfAPHvgHHyH+BWhlbGxvACH5BAEAAAcALAIAAQAfABcAQAX/"
      "IBAIA1EYB5IoC9M4DxRJE1VZ"
      "F5ZpG9d5gMFh4ZBYMp0AAcF4TC4aj6CQaEAomM1nYFA4AAbGJPMJS8gFhgTzKSzWHncE4yEsIheggHBIECESFRcZHEADBQcKDA4REx"
      "UY"
      "GhwfAVwABQoPFBkeAwgNEhccAQYLEBUaHwQJDhMYHQIHDBEWAAcPeQYOFR1pFBwDCxMaAgoRGQEIEGy2Fh4GIocGCCwNMRI2g5Eeky"
      "XS"
      "fi+"
      "AQQYJTYFZHkqJVhNHklMIRBEUUABLDRGnUkOZGKJURRa0dGJgCokAS3cscIDVoFWdBA9OgbkTSoCnMXUU1NL1qxgbAw0obBCQAEKe"
      "NMKQ0T2w0MGOBADJjiWQMCzYBgIMKPBq0MzArQ/"
      "JMARIEEGDiD0nVCgCN8OGBR2Rfhw1IQ3AHmmKHACi8FSbVQJYF23tysFqgWlWzGno"
      "YBYtoEdr2yqwIm7uFSjolhAx524cQXZxCdRjcqXfYIJYyi5BbHhx4XqrQJW9xKrfKExYXpG6sgkWA0sKTBm9JBp0adISURsFo4YOgd"
      "AK"
      "LTqgYNSMa9gLEcwGE1IDMo4kIbB8PSeOmgy8aSPbOFzMsJIfObr0nQxXyLJBYSrTjoG79+zgIYQAADs=";
  Bytes gif = *fromBase64(kGif);
  const Pixels pixels = decodeImage(gif);
  ASSERT_EQ(pixels.width, 34);
  ASSERT_EQ(pixels.height, 25);
  for (int y = 0; y < 25; ++y)
    for (int x = 0; x < 34; ++x) {
      const int inX = x - 2, inY = y - 1, color = (inX * inY / 3 + inX) % 32;
      const bool shows = inX >= 0 && inX < 31 && inY >= 0 && inY < 23 && color != 7;
      const u8* pixel = &pixels.rgba[static_cast<std::size_t>(y * 34 + x) * 4];
      ASSERT_EQ(pixel[0], shows ? color * 8 : 0) << x << ' ' << y;
      ASSERT_EQ(pixel[3], shows ? 255 : 0);
    }
  gif.resize(gif.size() / 2);
  EXPECT_TRUE(decodeImage(gif).isEmpty());
}

}  // namespace
