#include "engine/text/bitmap_font.h"

#include "engine/text/text_field.h"
#include "tests/engine/screen.h"

namespace engine {
namespace {

TEST_F(Screen, SmallPictureFontsKeepTheirThinStrokes) {
  // A letter of 64 x 64 with a single vertical stroke. The stroke lies between the sampling points of small
  // sizes, so it disappears without mipmaps.
  Pixels page{64, 64, Bytes(64 * 64 * 4)};
  for (std::ptrdiff_t row = 0; row < 64; ++row)
    std::fill_n(page.rgba.begin() + (row * 64 + 32) * 4, 2 * 4, 255);
  BitmapFont::add(
      "Thin",
      BitmapFont::read(
          Xml::parse("<font><info face='Thin' size='64'/><common lineHeight='64'/><chars>"
                     "<char id='49' x='0' y='0' width='64' height='64' xadvance='64'/></chars></font>"),
          Texture::fromPixels(page)));
  stage().add<Quad>(200.f, 100.f, 0u);
  stage().add<TextField>("1", TextFormat{.font = "Thin", .size = 8, .color = 0xFFFFFF});
  draw();
  u32 ink = 0;
  for (int x = 0; x < 8; ++x) ink += at(x, 4) & 255;
  EXPECT_NEAR(ink, 255 / 4, 32) << "a quarter of a pixel wide";
  BitmapFont::add("Thin", nullptr);
}

}  // namespace
}  // namespace engine
