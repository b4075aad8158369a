#pragma once
#include <limits>

#include "engine/display/geometry.h"
#include "engine/text/markup.h"

namespace engine {

// A text broken into lines, in points. Nothing here depends on the screen's pixels.
struct TextLayout {
  struct Glyph {
    FontFace* face;  // none: a picture, and glyph is its index
    u32 glyph;
    u32 offset;     // of its character in the text's bytes
    u32 span;       // whose style it has
    float x;        // from the line's left end to the pen
    float advance;  // to the next pen
    Point shift;    // moves marks above and below their letter
  };
  struct Line {
    u32 begin, end;          // glyphs
    u32 textBegin, textEnd;  // bytes, without the line end
    float x, width;          // without the blanks at the end
    float top, height;       // without the space between lines
    float baseline;          // from the top of the text
    bool endsParagraph;
  };
  struct Box {
    float width = 0;                                       // of the lines; 0: that of the widest
    float limit = std::numeric_limits<float>::infinity();  // how long a line may be
    bool wraps = false;                                    // a longer one goes on below
  };

  void build(const RichText& text, const TextFormat& format, const Box& box);

  // For cursors, which stand before the character at an offset.
  const Line& lineAt(u32 offset) const;
  float xAt(const Line& line, u32 offset) const;
  u32 offsetAt(Point point) const;  // the nearest place between two characters

  List<Glyph> glyphs;
  List<Line> lines;  // never empty
  Point size;
};

}  // namespace engine
