#pragma once
#include "engine/display/display_object.h"
#include "engine/text/text_format.h"

namespace engine {

// The interface through which controls draw their text.
class TextRenderer : public DisplayObject {
 public:
  const Text& text() const { return text_; }
  virtual void setText(Text text) = 0;
  virtual const TextFormat& format() const = 0;
  virtual void setFormat(const TextFormat& format) = 0;
  virtual void setHtml(bool html) = 0;      // whether the text contains markup
  virtual void setBorder(bool border) = 0;  // a thin frame in the text colour

  // Whether lines break at the width. Otherwise long lines extend to the right.
  virtual void setWordWrap(bool wrap) = 0;
  virtual void setMaxWidth(float width) = 0;  // infinite by default
  virtual Point measure() = 0;                // the size of the whole text, computed at once
  virtual float baseline() = 0;               // of the first line
  virtual int lineCount() = 0;

 protected:
  Text text_;
};

}  // namespace engine
