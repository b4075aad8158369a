#pragma once
#include "game/component/group.h"
#include "game/resource/resource_manager.h"

namespace game {

// Anything on the screen of the resource war; all of it draws from that screen's textures.
class WarPiece : public Container, public Parts {
 public:
  static constexpr i32 TEXTURES = 14;

 protected:
  Container& partsHome() override { return *this; }
  const TextureResource* partsTextures() override { return ResourceManager::getTextureResource(TEXTURES); }
};

}  // namespace game
