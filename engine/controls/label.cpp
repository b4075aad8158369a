/*
 * Leaves text measuring to a renderer that commitData() creates on demand, so rest() invalidates
 * everything to get a new one.
 */
#include "engine/controls/label.h"

namespace engine {

void Label::rest() {
  if (renderer_) {
    renderer_->removeFromParent(true);
    renderer_ = nullptr;
    invalidate();
  }
  Control::rest();
}

void Label::commitData() {
  if (!renderer_) {
    renderer_ = defaultTextRendererFactory();
    addChildAt(renderer_, 0);
  }
  properties_.applyTo(*renderer_);
  if (renderer_->text() != text_) renderer_->setText(text_);
}

Point Label::measure() {
  renderer_->setMaxWidth(hasOwnWidth() ? width() : maxWidth());
  return renderer_->measure();
}

void Label::layout() {
  float room = width() - renderer_->measure().x;
  Align align = renderer_->format().align;
  // With width 101 and text 50 wide, centred text starts at floor(25.5) = 25, a whole point.
  renderer_->setPosition(align == Align::Center ? std::floor(room / 2) : align == Align::Right ? room : 0, 0);
}

}  // namespace engine
