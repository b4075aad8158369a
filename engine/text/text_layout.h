#pragma once
#include <limits>

#include "engine/display/geometry.h"
#include "engine/text/markup.h"

namespace engine {

// The lines of a text, in points. Independent of the screen's resolution.
struct TextLayout {
  struct Glyph {
    FontFace* face = nullptr;  // null for an image, whose index is then `glyph`
    u32 glyph;
    u32 offset;     // byte offset of its character
    u32 span;       // index of its style
    float x;        // from the left end of the line to the pen
    float advance;  // to the next pen
    Point shift;    // offset of marks from their base letter
  };
  struct Line {
    u32 begin, end;          // indices of glyphs
    u32 textBegin, textEnd;  // byte offsets, without the line break
    float x, width;          // without trailing spaces
    float top, height;       // without line spacing
    float baseline;          // from the top of the text
    bool endsParagraph;
  };
  struct Box {
    float width = 0;                                       // width for alignment; 0: that of the longest line
    float limit = std::numeric_limits<float>::infinity();  // maximum line length
    bool wraps = false;                                    // lines longer than the limit are broken
  };

  void build(const RichText& text, const TextFormat& format, const Box& box);

  // For cursors, which stand before the character at an offset.
  const Line& lineAt(u32 offset) const;
  float xAt(const Line& line, u32 offset) const;
  u32 offsetAt(Point point) const;  // the nearest position between two characters

  List<Glyph> glyphs;
  List<Line> lines;  // never empty
  Point size;
};

}  // namespace engine
