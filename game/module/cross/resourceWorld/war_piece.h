#pragma once
#include "game/component/group.h"
#include "game/resource/resource_manager.h"

namespace game {

// Base class of the parts of the resource war's screen. They all use that screen's textures.
class WarPiece : public Container, public Parts {
 public:
  static constexpr i32 TEXTURES = 14;

 protected:
  Container& partsHome() override { return *this; }
  const TextureResource* partsTextures() override { return ResourceManager::getTextureResource(TEXTURES); }
};

}  // namespace game
