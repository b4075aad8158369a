#pragma once
#include "engine/controls/label.h"
#include "engine/controls/scroller.h"

namespace engine {

// A text that wraps at the control's width and scrolls vertically.
class ScrollText : public ScrollContainer {
 public:
  explicit ScrollText(Text text = {}) : label_(add<Label>(std::move(text))) {
    label_->editTextRendererProperties().wordWrap = true;
  }
  Label* label() const { return label_; }
  const Text& text() const { return label_->text(); }
  void setText(Text text) { label_->setText(std::move(text)); }

 protected:
  Point arrange(Point view) override {
    label_->setMaxWidth(view.x);
    return ScrollContainer::arrange(view);
  }

 private:
  Label* label_ = nullptr;
};

}  // namespace engine
