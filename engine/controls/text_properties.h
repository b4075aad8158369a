#pragma once
#include <optional>

#include "engine/text/text_renderer.h"

namespace engine {

// What a control tells whatever draws its text.
struct TextProperties {
  std::optional<TextFormat> format;  // none: the renderer's own
  bool wordWrap = false;
  bool isHTML = false;
  bool border = false;
  bool operator==(const TextProperties&) const = default;

  void applyTo(TextRenderer& renderer) const;
};

// Makes the renderer of a control's text. Controls without a factory of their own use the default one.
using TextRendererFactory = Ref<TextRenderer> (*)();
extern TextRendererFactory defaultTextRendererFactory;

}  // namespace engine
