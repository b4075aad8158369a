#pragma once
#include "engine/codec/xml.h"
#include "engine/text/font.h"

namespace engine {

// A font of ready pictures, described by AngelCode's BMFont XML. Texts whose format names it draw with it;
// characters that it lacks come from the outline fonts. Its own colours show with the text colour white.
//   BitmapFont::add("damage", BitmapFont::read(Xml::parse(text), texture));
class BitmapFont final : public Object, public FontFace {
 public:
  // texture: the page, or the region of an atlas that holds it. None, with a line in the log, for a damaged
  // description.
  static Ref<BitmapFont> read(const Xml& description, const Ref<Texture>& texture);
  BitmapFont() = default;  // without a single character

  // The fonts known to all texts; a later one replaces an earlier one of the same name.
  static void add(const Text& name, const Ref<BitmapFont>& font);
  static bool has(std::string_view name) { return get(name) != nullptr; }
  static BitmapFont* get(std::string_view name);

  const Text& face() const { return name_; }  // the name in the description
  float size() const { return size_; }        // at which the pictures show as they are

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
