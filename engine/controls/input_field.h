#pragma once
#include "engine/controls/control.h"
#include "engine/text/text_editor.h"

namespace engine {

using TextEditorFactory = Ref<TextEditor> (*)();
extern TextEditorFactory defaultTextEditorFactory;

// A text input box. Raises CHANGE, ENTER, FOCUS_IN and FOCUS_OUT. Permitted characters, prompt and text style
// are set on its editor().
//   auto* name = add<InputField>();
//   name->setSize(240, 40), name->editor()->setMaxLength(12, true), name->editor()->setPrompt("...");
class InputField : public Control {
 public:
  InputField();
  TextEditor* editor() const { return editor_; }
  const Text& text() const { return editor_->text(); }
  void setText(Text text) { editor_->setText(std::move(text)); }
  void setBackgroundSkin(Ref<DisplayObject> skin) { replacePart(background_, std::move(skin), 0); }
  void setPadding(float across, float down) { assign(padding_, Point{across, down}, INVALID_SIZE); }
  void setEnabled(bool enabled) override;

 protected:
  Point measure() override;
  void layout() override;

 private:
  void onTouch(TouchEvent& event);
  Ref<DisplayObject> background_;
  Ref<TextEditor> editor_;
  Point padding_;
};

}  // namespace engine
