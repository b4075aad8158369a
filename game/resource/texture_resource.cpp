/*
 * Connects a texture set to the rest of the game: construction registers it, and animations are
 * built by ResourceManager from the textures matching a prefix.
 */
#include "game/resource/texture_resource.h"

#include "framework/logger/log.h"
#include "game/resource/resource_manager.h"

namespace game {

TextureResource::TextureResource(const ResourceId& assetsID, bool useMipmaps) : AssetManager(1, useMipmaps) {
  verbose = true;
  // Runs before any derived constructor, so overrides in a subclass are not yet in effect here.
  ResourceManager::addTextureResource(assetsID, this);
}

void TextureResource::log(const Text& message) const { Log::log(this, message); }

Ref<MovieClip> TextureResource::createFrameAnimation(std::string_view prefix, float frameRate, float x,
                                                     float y) const {
  return ResourceManager::createFrameAnimation(getTextures(prefix), frameRate, x, y);
}

}  // namespace game
