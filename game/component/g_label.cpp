#include "game/component/g_label.h"

#include <stdexcept>

#include "engine/text/bitmap_font.h"
#include "game/component/g_list_item_renderer.h"

namespace game {

const TextFormat& GLabel::format() const {
  static const TextFormat plain;
  const auto& own = textRendererProperties().format;
  return own ? *own : plain;
}

void GLabel::setText(Text text) {
  if (text == this->text()) return;
  setWordWrap(false);  // every text is measured on one line first
  Label::setText(std::move(text));
}

void GLabel::setWordWrap(bool wrap) {
  if (wordWrap() != wrap) editTextRendererProperties().wordWrap = wrap;
  if (!wrap) Label::setMaxWidth(NO_LIMIT);
}

void GLabel::setHAlign(Align align) {
  if (align == Align::Justify) throw std::invalid_argument("Invalid horizontal align: justify");
  if (assign(hAlign_, align, INVALID_SIZE)) setFormat(&TextFormat::align, align);
}

void GLabel::setX(float x) {
  wanted_.x = std::trunc(x);
  Label::setX(x + offset_.x);
}
void GLabel::setY(float y) {
  wanted_.y = std::trunc(y);
  Label::setY(y + offset_.y);
}

void GLabel::layout() {
  Label::layout();
  constexpr float kMargin = 2;
  // Where a length stands in a longer one: at its beginning, in the middle or at the end.
  auto align = [](auto where, auto begin, auto middle, float box, float length) {
    return std::trunc(where == begin    ? kMargin
                      : where == middle ? (box - length) / 2
                                        : box - length - kMargin);
  };
  if (boxWidth_ > 0) {
    if (width() > boxWidth_ && !wordWrap()) {  // once: a word may be wider than the box
      setWordWrap(true);
      Label::setMaxWidth(boxWidth_);
    }
    offset_.x = align(hAlign_, Align::Left, Align::Center, boxWidth_, width());
    Label::setX(wanted_.x + offset_.x);
  }
  if (float box = std::trunc(maxHeight()); box >= 1 && box < NO_LIMIT) {
    offset_.y = align(vAlign_, VerticalAlign::Top, VerticalAlign::Middle, box, height());
    Label::setY(wanted_.y + offset_.y);
  }
}

bool GLabel::isBitmapLabel() const { return BitmapFont::has(format().font); }

bool GLabel::isListRenderChild() const {
  for (const DisplayObject* at = parent(); at && !isListRenderChild_; at = at->parent())
    if (dynamic_cast<const GListItemRenderer*>(at)) return true;
  return isListRenderChild_;
}

}  // namespace game
