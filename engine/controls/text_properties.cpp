#include "engine/controls/text_properties.h"

namespace engine {

TextRendererFactory defaultTextRendererFactory = nullptr;

void TextProperties::applyTo(TextRenderer& renderer) const {
  if (format) renderer.setFormat(*format);
  renderer.setWordWrap(wordWrap);
  renderer.setHtml(isHTML);
  renderer.setBorder(border);
}

}  // namespace engine
