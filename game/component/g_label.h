#pragma once
#include "engine/controls/label.h"

namespace game {
using namespace engine;

// A label in a box, in which it is aligned horizontally and vertically. Wider text is wrapped.
class GLabel : public Label {
 public:
  explicit GLabel(Text text = {}) : Label(std::move(text)) {}
  void setText(Text text) override;

  Align hAlign() const { return hAlign_; }
  void setHAlign(Align align);
  VerticalAlign vAlign() const { return vAlign_; }
  void setVAlign(VerticalAlign align) { assign(vAlign_, align, INVALID_SIZE); }
  // The box starts at x and y; 0: no box. Its height is the control's maximum height.
  void setMaxWidth(float width) override { assign(boxWidth_, std::trunc(width), INVALID_SIZE); }
  void setSize(float width, float) override { setMaxWidth(width); }
  // true: text that is wider than the box is scaled down instead of wrapped.
  void setShrinks(bool shrinks) { assign(shrinks_, shrinks, INVALID_SIZE); }
  // Sets the position of the box; x() and y() return the position of the text.
  void setX(float x) override;
  void setY(float y) override;

  u32 color() const { return format().color; }
  void setColor(u32 color) { setFormat(&TextFormat::color, color); }
  float fontSize() const { return format().size; }
  void setFontSize(float size) { setFormat(&TextFormat::size, size); }
  bool bold() const { return format().bold; }
  void setBold(bool bold) { setFormat(&TextFormat::bold, bold); }
  float leading() const { return format().leading; }
  void setLeading(float leading) { setFormat(&TextFormat::leading, leading); }
  bool isHTML() const { return textRendererProperties().isHTML; }
  void setIsHTML(bool html) { editTextRendererProperties().isHTML = html; }
  bool wordWrap() const { return textRendererProperties().wordWrap; }
  void setWordWrap(bool wrap);
  void setBorder(bool border) { editTextRendererProperties().border = border; }
  bool isBitmapLabel() const;
  float Aheight() { return validate(), height(); }  // height of the current text

  // True if it lies inside a list item.
  bool isListRenderChild() const;
  void setIsListRenderChild(bool is) { isListRenderChild_ = is; }

 protected:
  void layout() override;

 private:
  const TextFormat& format() const;
  template <class T>
  void setFormat(T TextFormat::*field, T value) {
    if (format().*field == value) return;
    auto& properties = editTextRendererProperties();
    if (!properties.format) properties.format.emplace();
    (*properties.format).*field = value;
  }
  float boxWidth_ = 0;
  Point wanted_, offset_;
  Align hAlign_ = Align::Left;
  VerticalAlign vAlign_ = VerticalAlign::Middle;
  bool shrinks_ = false, isListRenderChild_ = false;
};

// The height of a view that shows as many whole lines of the text as fit within the limit.
float wholeLines(Label& label, float limit);

}  // namespace game
