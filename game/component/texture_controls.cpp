// Implements TextureResource's functions for creating controls, with the kit's styles.
#include "game/component/style_wather.h"
#include "game/resource/texture_resource.h"

namespace game {

// A width or height of -1 leaves that side as the texture gives it. If the texture is missing,
// this is reported and the result is null, so callers must check it.
Ref<Image> TextureResource::createImage(const Text& textureName, float x, float y, float width,
                                        float height) const {
  auto texture = getTexture(textureName);
  if (!texture) {
    GImage::missing(textureName, "createImage not found resource :  ");
    return nullptr;
  }
  auto image = make<Image>(texture);
  image->setPosition(x, y);
  if (width != -1) image->setWidth(width);
  if (height != -1) image->setHeight(height);
  return image;
}

// Only a textureName that is not empty gives a GButton. An empty one gives a plain Button, so
// callers cannot count on the derived type.
Ref<Button> TextureResource::createButton(const Text& textureName, float x, float y) {
  if (textureName.empty()) return createDefaultButton(textureName, x, y);
  auto button = make<GButton>();
  StyleWather::styleButton(button, this, textureName, {.at = {x, y}});
  return button;
}

Ref<Button> TextureResource::createDefaultButton(const Text& textureName, float x, float y) {
  auto button = make<Button>();
  StyleWather::styleButton(button, this, textureName, {.at = {x, y}});
  return button;
}

// Size comes before position here but after it in styleProgressBar(). All four are floats, so a
// mix-up would still compile.
Ref<ProgressBar> TextureResource::createProgressBar(const Text& textureName, float width, float height,
                                                    const Rect& grid, float x, float y) {
  auto bar = make<ProgressBar>();
  StyleWather::styleProgressBar(bar, this, textureName, grid, x, y, width, height);
  return bar;
}

}  // namespace game
