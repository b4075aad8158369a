/*
 * Tests how pictures are trimmed, packed into pages and described in XML, and how an SVG becomes
 * pixels. Most cases build flat pictures in memory, send them through trim or whole and then pack,
 * and compare the page with its description.
 */
#include "media/packer/atlas.h"

#include <gtest/gtest.h>

#include "media/packer/drawing.h"

namespace packer {
namespace {
using namespace engine;

Pixels filled(int width, int height, u8 value) {
  return {width, height, Bytes(std::size_t(width) * height * 4, value)};
}

// Alpha is the last of four bytes: in a picture 10 wide, (3, 5) lies at (5 * 10 + 3) * 4 + 3 =
// 215.
u8 alphaAt(const Pixels& pixels, int x, int y) {
  return pixels.rgba[(std::size_t(y) * pixels.width + x) * 4 + 3];
}

TEST(Atlas, TrimmedPicturesRememberTheirFrame) {
  Pixels picture = filled(10, 8, 0);
  // Only x = 3 to 6 of row 5 become visible, so trimming leaves 4 by 1 pixels, and the frame
  // offsets -3 and -5 record what was cut at the left and the top.
  for (int x = 3; x < 7; ++x) picture.rgba[std::size_t(5 * 10 + x) * 4 + 3] = 200;
  const Sprite sprite = trim("bar", picture);
  EXPECT_EQ(sprite.pixels.width, 4);
  EXPECT_EQ(sprite.pixels.height, 1);
  const List<Page> pages = pack({sprite});
  ASSERT_EQ(pages.size(), 1u);
  EXPECT_EQ(pages[0].xml,
            "<TextureAtlas><SubTexture name=\"bar\" x=\"0\" y=\"0\" width=\"4\" height=\"1\" frameX=\"-3\" "
            "frameY=\"-5\" frameWidth=\"10\" frameHeight=\"8\"/></TextureAtlas>");
}

// Checks that every sprite is complete at the described position, with at least one pixel between it and the
// colours of its neighbours.
TEST(Atlas, SpritesNeverTouchOnAnyPage) {
  List<Sprite> sprites;
  // Sizes range from 5 to 65 by 4 to 50. Picture i is filled with i + 1, so the alpha on a page
  // tells whose pixel it is.
  for (int i = 0; i < 120; ++i)
    sprites.push_back(trim("s" + std::to_string(i), filled(5 + i * 37 % 61, 4 + i * 53 % 47, u8(i + 1))));
  const List<Page> pages = pack(sprites, Sides::Any, 256);
  EXPECT_GT(pages.size(), 1u);
  int found = 0;
  for (const Page& page : pages) {
    EXPECT_LE(std::max(page.pixels.width, page.pixels.height), 256);
    for (std::size_t at = 0; (at = page.xml.find("<SubTexture", at)) != Text::npos; ++at, ++found) {
      int id, x, y, width, height;
      ASSERT_EQ(std::sscanf(page.xml.c_str() + at,
                            "<SubTexture name=\"s%d\" x=\"%d\" y=\"%d\" width=\"%d\" height=\"%d\"", &id, &x,
                            &y, &width, &height),
                5);
      ASSERT_EQ(width, sprites[std::size_t(id)].pixels.width);
      // The border of one pixel must carry the sprite's own value too, so its edge has to be
      // repeated there; a merely transparent gap would fail.
      for (int row = std::max(y - 1, 0); row < std::min(y + height + 1, page.pixels.height); ++row)
        for (int column = std::max(x - 1, 0); column < std::min(x + width + 1, page.pixels.width); ++column) {
          const bool corner = (row < y || row >= y + height) && (column < x || column >= x + width);
          if (corner) continue;
          ASSERT_EQ(alphaAt(page.pixels, column, row), id + 1) << id;
        }
    }
  }
  EXPECT_EQ(found, 120);
}

TEST(Atlas, FontsLearnWhereTheirCharactersLie) {
  Pixels letter = filled(20, 30, 0);  // drawn with a margin of 4 pixels, with one pixel at (10, 12)
  letter.rgba[std::size_t(12 * 20 + 10) * 4 + 3] = 255;
  const List<Page> pages = pack({trim("65", letter)});
  // The visible pixel lay at (10, 12); less the margin of 4 this gives the offsets 6 and 8. The
  // margin itself disappears from the result.
  EXPECT_EQ(describeFont(
                "<Font><info face=\"f\" margin=\"4\"/><chars><char id=\"65\" xadvance=\"9\"/></chars></Font>",
                pages[0]),
            "<Font><info face=\"f\"/><chars><char id=\"65\" xadvance=\"9\" x=\"0\" y=\"0\" width=\"1\" "
            "height=\"1\" "
            "xoffset=\"6\" yoffset=\"8\"/></chars></Font>");
}

TEST(Atlas, APageIsAsSmallAsItsKindAllows) {
  const List<Sprite> sprites(3, whole("banner", filled(300, 90, 1)));
  const Page tight = pack(sprites).at(0), even = pack(sprites, Sides::PowersOfTwo).at(0);
  // Three banners cover 81,000 pixels, so gaps may bring the page to just under 85,050. With
  // powers of two, a width of 300 and a stacked height of 270 both need 512.
  EXPECT_LT(tight.pixels.width * tight.pixels.height, 1.05 * (3 * 300 * 90));
  EXPECT_EQ(std::pair(even.pixels.width, even.pixels.height), std::pair(512, 512));
}

TEST(Atlas, RefusesWhatNoTextureHolds) {
  EXPECT_THROW(pack({trim("wall", filled(300, 4, 9))}, Sides::Any, 256), std::runtime_error);
}

TEST(Drawing, RendersAtTheScaleAskedFor) {
  const Pixels pixels = render(
      "<svg xmlns='http://www.w3.org/2000/svg' width='10' height='4'><rect width='5' height='4' "
      "fill='#ff8000'/></svg>",
      1.5);
  EXPECT_EQ(pixels.width, 15);
  EXPECT_EQ(pixels.height, 6);
  EXPECT_EQ((Bytes{pixels.rgba.begin(), pixels.rgba.begin() + 4}), (Bytes{255, 128, 0, 255}));
  // The rectangle ends at 5 * 1.5 = 7.5, so the right part stays transparent.
  EXPECT_EQ(alphaAt(pixels, 14, 5), 0);
  EXPECT_THROW(render("<svg", 1), std::runtime_error);
}

}  // namespace
}  // namespace packer
