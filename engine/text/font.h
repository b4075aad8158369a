#pragma once
#include <span>

#include "engine/core/signal.h"
#include "engine/display/texture.h"

namespace engine {

// Registers a font file. Fonts are installed with the client, in fonts/ beside the program; fonts of the
// system are never used. File names without a folder are looked up there. A later registration replaces an
// earlier one.
//   registerFont("Title", "LiSu.ttf");
void registerFont(const Text& name, const Text& file, bool bold = false, bool italic = false);
// Emitted once for each character that no font has; it is shown as an empty box.
Signal<char32_t>& missingCharacter();

// The interface for layout and rendering. Measures are in ems, so that they are valid for every size.

struct TextChar {
  char32_t character;
  u32 offset;  // in bytes
};

struct ShapedGlyph {
  u32 glyph;
  u32 offset;  // of the first character that it represents
  float advance;
  float x, y;  // offset of marks from their base letter; y upwards
};

// A texture with rendered glyphs.
struct GlyphPage {
  Ref<TextureRoot> root;
  u32 lastFrame = 0;  // frame in which it was last used
};

// A rendered glyph, in device pixels.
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
  // Renders the glyph with its pen at this position. Returns false if it is invisible. The position is
  // rounded to keep the image sharp. stroke widens the glyph by this many pixels on each side, for outlines.
  virtual bool draw(u32 glyph, Point pen, float pixelsPerEm, float stroke, GlyphQuad& quad) = 0;

  float ascent = 0.9f, descent = 0.2f;  // distance from the baseline, both positive
};

class BitmapFont;

// The faces of a font name, followed by the fallback fonts.
struct FontFamily {
  // The font's own face, which determines the line height.
  FontFace& face(bool bold, bool italic) { return *chain(bold, italic).front(); }
  // The first face that contains the character. A character that no font has may be replaced by a similar
  // one.
  FontFace& faceFor(char32_t& character, bool bold, bool italic);

  std::array<Text, 4> files;  // regular, bold, italic, bold italic
  Ref<BitmapFont> bitmap;     // takes precedence over the files
  std::array<List<FontFace*>, 4> chains;

 private:
  const List<FontFace*>& chain(bool bold, bool italic);
};
// Returns the standard font for an unknown name. Families stay valid; their faces are valid until
// fontsVersion() changes.
FontFamily& fontFamily(std::string_view name);
u32 fontsVersion();

}  // namespace engine
