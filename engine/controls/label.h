#pragma once
#include "engine/controls/control.h"
#include "engine/controls/text_properties.h"

namespace engine {

// A text that follows the size of its content. It wraps at its width or maximum width if its style says so.
class Label : public Control {
 public:
  explicit Label(Text text = {}) : text_(std::move(text)) {}
  const Text& text() const { return text_; }
  virtual void setText(Text text) { assign(text_, std::move(text), INVALID_DATA); }

  const TextProperties& textRendererProperties() const { return properties_; }
  TextProperties& editTextRendererProperties() { return invalidate(INVALID_STYLE), properties_; }
  TextRenderer* textRenderer() const { return renderer_.get(); }  // null before the first validation
  void rest() override;                                           // releases its renderer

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
