#pragma once
#include "engine/controls/control.h"
#include "engine/controls/text_properties.h"

namespace engine {

// A text that sizes itself. It wraps at its width or maximum width when its style says so.
class Label : public Control {
 public:
  explicit Label(Text text = {}) : text_(std::move(text)) {}
  const Text& text() const { return text_; }
  virtual void setText(Text text) { assign(text_, std::move(text), INVALID_DATA); }

  const TextProperties& textRendererProperties() const { return properties_; }
  TextProperties& editTextRendererProperties() { return invalidate(INVALID_STYLE), properties_; }
  TextRenderer* textRenderer() const { return renderer_.get(); }  // none before the first validation
  void rest() override;                                           // without its renderer

 protected:
  void commitData() override;
  Point measure() override;
  void layout() override;

 private:
  Text text_;
  TextProperties properties_;
  Ref<TextRenderer> renderer_;
};

}  // namespace engine
