#pragma once
#include "engine/text/font.h"

struct FT_FaceRec_;
struct hb_font_t;

namespace engine {

// A face of a font file. Bold and italic are synthesised if the font has no file for them.
class OutlineFace final : public FontFace {
 public:
  // Returns null if the file is missing or damaged.
  static std::unique_ptr<OutlineFace> open(const Text& file, bool makeBold, bool makeItalic);
  ~OutlineFace() override;
  bool has(char32_t character) const override;
  void shape(std::span<const TextChar> run, List<ShapedGlyph>& glyphs) override;
  bool draw(u32 glyph, Point pen, float pixelsPerEm, float stroke, GlyphQuad& quad) override;

 private:
  OutlineFace() = default;
  // Renders the glyph and stores it in the cache under the key.
  const GlyphQuad& render(u64 key, u32 glyph, float pixels, float shift, float stroke);
  hb_font_t* font_ = nullptr;
  FT_FaceRec_* face_ = nullptr;
  float unitsPerEm_ = 1;
  u16 id_ = 0;
  bool makeBold_ = false, makeItalic_ = false;
};

}  // namespace engine
