#pragma once
#include <optional>

#include "engine/text/text_renderer.h"

namespace engine {

// Text settings that a control passes to its renderer.
struct TextProperties {
  std::optional<TextFormat> format;  // empty: the renderer's default
  bool wordWrap = false;
  bool isHTML = false;
  bool border = false;
  bool operator==(const TextProperties&) const = default;

  void applyTo(TextRenderer& renderer) const;
};

// Creates the text renderer of a control. Controls without a factory use the default one.
using TextRendererFactory = Ref<TextRenderer> (*)();
extern TextRendererFactory defaultTextRendererFactory;

}  // namespace engine
