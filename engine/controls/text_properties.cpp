/*
 * Hands a control's text settings to its renderer, which keeps its own format if none is set, and
 * supplies the default renderer.
 */
#include "engine/controls/text_properties.h"

#include "engine/text/text_field.h"

namespace engine {

TextRendererFactory defaultTextRendererFactory = []() -> Ref<TextRenderer> { return make<TextField>(); };

void TextProperties::applyTo(TextRenderer& renderer) const {
  if (format) renderer.setFormat(*format);
  renderer.setWordWrap(wordWrap);
  renderer.setHtml(isHTML);
  renderer.setBorder(border);
}

}  // namespace engine
