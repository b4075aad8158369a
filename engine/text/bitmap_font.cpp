/*
 * Turns a BMFont description and its texture into glyphs whose measures are divided by the font
 * size, so that they fit every text size. read() builds the tables, shape() looks up advances and
 * kernings for layout, and draw() multiplies a stored quad by the pixel size and adds the pen
 * position. shape() uses the character itself as the glyph number, which draw() expects.
 */
#include "engine/text/bitmap_font.h"

#include "engine/core/errors.h"

namespace engine {

static u64 pairOf(char32_t first, char32_t second) { return u64{first} << 32 | second; }

Ref<BitmapFont> BitmapFont::read(const Xml& description, const Ref<Texture>& texture) {
  Xml info = description.first("info"), common = description.first("common");
  float size = std::abs(static_cast<float>(info.real("size")));
  float line = static_cast<float>(common.real("lineHeight"));
  if (!(size > 0) || !(line > 0) || !texture || !texture->root()) {
    note("Not a bitmap font: " + Text(info["face"]));
    return nullptr;
  }
  auto font = make<BitmapFont>();
  font->name_ = info["face"];
  // In points: a size of 32 on a texture of scale 2 gives 16, and a glyph width of 24 becomes 0.75
  // em or 12 points.
  font->size_ = size / texture->scale();
  font->texture_ = texture;
  font->page_.root = texture->root();
  texture->root()->useMipMaps();  // without mipmaps thin strokes disappear in small text
  font->ascent = static_cast<float>(common.real("base", line)) / size;
  font->descent = line / size - font->ascent;
  const Rect& content = texture->content();
  for (const Xml& node : description.first("chars").children("char")) {
    auto ems = [&](const char* name) { return static_cast<float>(node.real(name)) / size; };
    auto points = [&](const char* name) { return ems(name) * font->size_; };
    Glyph& glyph = font->glyphs_[static_cast<char32_t>(node.number("id"))];
    glyph.advance = ems("xadvance");
    Rect place{points("x") - content.x, points("y") - content.y, points("width"), points("height")};
    // Characters without an image, such as a space, keep their advance but get no page, which
    // makes draw() return false.
    if (place.isEmpty()) continue;
    auto corners = texture->region(place)->corners();
    // yoffset counts down from the top of the line. Subtracting the ascent makes it relative to
    // the baseline, so negative values lie above it.
    glyph.quad = {.page = &font->page_,
                  .x = ems("xoffset"),
                  .y = ems("yoffset") - font->ascent,
                  .width = ems("width"),
                  .height = ems("height"),
                  .u0 = corners[0].u,
                  .v0 = corners[0].v,
                  .u1 = corners[3].u,
                  .v1 = corners[3].v};
  }
  for (const Xml& node : description.first("kernings").children("kerning"))
    font->kernings_[pairOf(static_cast<char32_t>(node.number("first")),
                           static_cast<char32_t>(node.number("second")))] =
        static_cast<float>(node.real("amount")) / size;
  return font;
}

void BitmapFont::shape(std::span<const TextChar> run, List<ShapedGlyph>& glyphs) {
  for (std::size_t i = 0; i < run.size(); ++i) {
    auto glyph = glyphs_.find(run[i].character);
    float advance = glyph == glyphs_.end() ? 0.5f : glyph->second.advance;
    // Kerning is added to the advance of the first character of a pair, so the last one of a run
    // gets none.
    if (i + 1 < run.size() && !kernings_.empty()) {
      auto kerning = kernings_.find(pairOf(run[i].character, run[i + 1].character));
      if (kerning != kernings_.end()) advance += kerning->second;
    }
    glyphs.push_back({run[i].character, run[i].offset, advance, 0, 0});
  }
}

bool BitmapFont::draw(u32 glyph, Point pen, float pixelsPerEm, float stroke, GlyphQuad& quad) {
  auto found = glyphs_.find(glyph);
  // The prepared images cannot be widened, so outlines are left out.
  if (stroke > 0 || found == glyphs_.end() || !found->second.quad.page) return false;
  quad = found->second.quad;
  // All glyphs of a line share a baseline. They are aligned to whole pixels only in their original size; in
  // smaller sizes that would make the spacing uneven.
  bool isOwnSize = std::abs(pixelsPerEm - size_ * texture_->scale()) < 0.01f;
  quad.x = (isOwnSize ? std::round(pen.x) : pen.x) + quad.x * pixelsPerEm;
  quad.y = std::round(pen.y) + quad.y * pixelsPerEm;
  quad.width *= pixelsPerEm;
  quad.height *= pixelsPerEm;
  return true;
}

}  // namespace engine
