#pragma once
#include "engine/codec/xml.h"
#include "engine/text/font.h"

namespace engine {

// A font of prepared images, described in AngelCode's BMFont XML format. It is used by texts whose format
// names it; outline fonts supply missing characters. Its original colours are shown if the text colour is
// white.
//   BitmapFont::add("damage", BitmapFont::read(Xml::parse(text), texture));
class BitmapFont final : public Object, public FontFace {
 public:
  // texture: the page, or the atlas region that contains it. Returns null and logs the reason for a damaged
  // description.
  static Ref<BitmapFont> read(const Xml& description, const Ref<Texture>& texture);
  BitmapFont() = default;  // a font without characters

  // Registers a font for all texts. A later one replaces an earlier one of the same name.
  static void add(const Text& name, const Ref<BitmapFont>& font);
  static bool has(std::string_view name) { return get(name) != nullptr; }
  static BitmapFont* get(std::string_view name);

  const Text& face() const { return name_; }  // the name in the description
  float size() const { return size_; }        // the original size of the images

  bool has(char32_t character) const override { return glyphs_.contains(character); }
  void shape(std::span<const TextChar> run, List<ShapedGlyph>& glyphs) override;
  bool draw(u32 glyph, Point pen, float pixelsPerEm, float stroke, GlyphQuad& quad) override;

 private:
  struct Glyph {
    float advance = 0;
    GlyphQuad quad;  // in ems
  };
  Text name_;
  float size_ = 1;
  Ref<Texture> texture_;
  GlyphPage page_;
  std::unordered_map<char32_t, Glyph> glyphs_;
  std::unordered_map<u64, float> kernings_;
};

}  // namespace engine
