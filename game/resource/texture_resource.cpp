#include "game/resource/texture_resource.h"

#include "framework/logger/log.h"
#include "game/component/style_wather.h"
#include "game/resource/resource_manager.h"

namespace game {

TextureResource::TextureResource(const ResourceId& assetsID, bool useMipmaps) : AssetManager(1, useMipmaps) {
  verbose = true;
  ResourceManager::addTextureResource(assetsID, this);
}

void TextureResource::log(const Text& message) const { Log::log(this, message); }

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

Ref<MovieClip> TextureResource::createFrameAnimation(std::string_view prefix, float frameRate, float x,
                                                     float y) const {
  return ResourceManager::createFrameAnimation(getTextures(prefix), frameRate, x, y);
}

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

Ref<ProgressBar> TextureResource::createProgressBar(const Text& textureName, float width, float height,
                                                    const Rect& grid, float x, float y) {
  auto bar = make<ProgressBar>();
  StyleWather::styleProgressBar(bar, this, textureName, grid, x, y, width, height);
  return bar;
}

}  // namespace game
