/*
 * Puts a text editor on an optional background skin and raises the editor's events as its own. The
 * skin fills the control, while the editor is inset by the padding.
 */
#include "engine/controls/input_field.h"

#include "engine/display/touch.h"

namespace engine {

TextEditorFactory defaultTextEditorFactory = [] { return make<TextEditor>(); };

InputField::InputField() : editor_(defaultTextEditorFactory()) {
  addChild(editor_);
  for (Name type : {Name(CHANGE), Name(ENTER), Name(FOCUS_IN), Name(FOCUS_OUT)})
    editor_->addEventListener(type, this, [this](Event& event) { dispatchEventWith(event.type); });
  addEventListener(TOUCH, this, &InputField::onTouch);
}

void InputField::setEnabled(bool enabled) {
  Control::setEnabled(enabled);
  if (!enabled) editor_->clearFocus();
}

// A touch on the frame also sets the focus.
void InputField::onTouch(TouchEvent& event) {
  const Touch* touch = event.getTouch(this, TouchPhase::Ended);
  // A touch inside the editor is left to it, and one that ends outside the control does not set
  // the focus.
  if (touch && isEnabled() && !touch->target->isInside(editor_) && hitTest(touch->location(this)))
    editor_->setFocus();
}

Point InputField::measure() {
  // Without a skin, an editor 100 wide with padding 5 measures 110.
  return background_ ? Point{background_->width(), background_->height()}
                     : Point{editor_->width() + 2 * padding_.x, editor_->height() + 2 * padding_.y};
}

void InputField::layout() {
  if (background_) background_->setSize(width(), height());
  editor_->setPosition(padding_.x, padding_.y);
  editor_->setSize(width() - 2 * padding_.x, height() - 2 * padding_.y);
}

}  // namespace engine
