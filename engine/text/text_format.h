#pragma once
#include "engine/core/types.h"

namespace engine {

enum class Align : u8 { Left, Center, Right, Justify };
enum class VerticalAlign : u8 { Top, Middle, Bottom };

// The style of a text. Sizes are in stage points.
struct TextFormat {
  Text font = "Arial";
  float size = 12;
  u32 color = 0;
  bool bold = false;
  bool italic = false;
  bool underline = false;
  Align align = Align::Left;
  float leftMargin = 0;
  float rightMargin = 0;
  float indent = 0;
  float leading = 0;  // extra space between lines
  float letterSpacing = 0;
  u32 strokeColor = 0;
  float strokeWidth = 0;  // of the outline around the letters
  Text url;               // makes the whole text a link
  Text target;
  bool operator==(const TextFormat&) const = default;
};

}  // namespace engine
