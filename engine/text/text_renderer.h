#pragma once
#include "engine/display/display_object.h"
#include "engine/text/text_format.h"

namespace engine {

// What a control needs of whatever draws its text: outline fonts with markup, or a bitmap font.
class TextRenderer : public DisplayObject {
 public:
  const Text& text() const { return text_; }
  virtual void setText(Text text) = 0;
  virtual const TextFormat& format() const = 0;
  virtual void setFormat(const TextFormat& format) = 0;
  virtual void setHtml(bool html) = 0;      // the text holds markup
  virtual void setBorder(bool border) = 0;  // a thin frame in the colour of the text

  // Lines break at this width when wrapping is on; without wrapping a longer line goes on to the right.
  virtual void setWordWrap(bool wrap) = 0;
  virtual void setMaxWidth(float width) = 0;  // infinite when unset
  virtual Point measure() = 0;                // the size of the whole text, at once
  virtual float baseline() = 0;               // of the first line
  virtual int lineCount() = 0;

 protected:
  Text text_;
};

}  // namespace engine
