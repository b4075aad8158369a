#pragma once
#include <span>

#include "engine/core/signal.h"
#include "engine/display/texture.h"

namespace engine {

// Fonts are files that ship with the client, beside the program in fonts/, never those of the system. A file
// named without a folder is looked for there. A later registration replaces an earlier one.
//   registerFont("Title", "LiSu.ttf");
void registerFont(const Text& name, const Text& file, bool bold = false, bool italic = false);
// A character that no font has, once each; it shows as an empty box.
Signal<char32_t>& missingCharacter();

// From here on: what layout and drawing need of a font. Measures are in ems, so that they hold for every
// size.

struct TextChar {
  char32_t character;
  u32 offset;  // in the text's bytes
};

struct ShapedGlyph {
  u32 glyph;
  u32 offset;  // of the first character that it stands for
  float advance;
  float x, y;  // moves marks above and below their letter; y upwards
};

// One image that glyphs lie in.
struct GlyphPage {
  Ref<TextureRoot> root;
  u32 lastFrame = 0;  // when it was last drawn from
};

// A glyph ready to be drawn, in device pixels.
struct GlyphQuad {
  GlyphPage* page = nullptr;
  float x = 0, y = 0, width = 0, height = 0;
  float u0 = 0, v0 = 0, u1 = 0, v1 = 0;
  u32 color = 0;
};

class FontFace {
 public:
  virtual ~FontFace() = default;
  virtual bool has(char32_t character) const = 0;
  virtual void shape(std::span<const TextChar> run, List<ShapedGlyph>& glyphs) = 0;
  // The glyph with its pen at this place; false when there is nothing to see. Places are rounded so that the
  // picture stays crisp. stroke widens the glyph by so many pixels on every side, for outlines.
  virtual bool draw(u32 glyph, Point pen, float pixelsPerEm, float stroke, GlyphQuad& quad) = 0;

  float ascent = 0.9f, descent = 0.2f;  // from the baseline, both positive
};

class BitmapFont;

// All faces of one name, and behind them the fonts that every text falls back on.
struct FontFamily {
  // The family's own face, which sets the height of lines.
  FontFace& face(bool bold, bool italic) { return *chain(bold, italic).front(); }
  // The first face that has the character. One that no font has may be replaced by one that looks alike.
  FontFace& faceFor(char32_t& character, bool bold, bool italic);

  std::array<Text, 4> files;  // regular, bold, italic, both
  Ref<BitmapFont> bitmap;     // comes before the files
  std::array<List<FontFace*>, 4> chains;

 private:
  const List<FontFace*>& chain(bool bold, bool italic);
};
// An unknown name gives the standard font. Families stay valid; their faces only while the version stands.
FontFamily& fontFamily(std::string_view name);
u32 fontsVersion();

}  // namespace engine
