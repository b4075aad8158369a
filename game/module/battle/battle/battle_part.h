#pragma once
#include "game/component/parts.h"
#include "game/component/texture_window.h"
#include "game/resource/resource_manager.h"
#include "game/resource/resource_path.h"

namespace game {

// The battle screen and its windows share a texture set, which consists of two dictionaries.
inline constexpr i32 BATTLE_TEXTURES = 5;

inline ViewOptions battleView() {
  List<Text> all = ResourcePath::getTextureDictionary("battle");
  for (Text& more : ResourcePath::getTextureDictionary("battleNew")) all.push_back(std::move(more));
  return {.textures = std::move(all), .textureID = BATTLE_TEXTURES, .releasesTextures = true};
}

// Base class of the parts of the battle screen.
class BattlePart : public Container, public Parts {
 protected:
  Container& partsHome() override { return *this; }
  const TextureResource* partsTextures() override {
    return ResourceManager::getTextureResource(BATTLE_TEXTURES);
  }
};

// True if the tactic has an advantage on this terrain.
constexpr bool suitsTerrain(i32 tacticIcon, i32 terrain) {
  constexpr std::pair<i32, i32> SUITS[] = {{1004, 1}, {1004, 5}, {1005, 2}, {1006, 3},
                                           {1007, 4}, {1007, 6}, {1008, 4}, {1008, 6}};
  return std::ranges::count(SUITS, std::pair(tacticIcon, terrain)) > 0;
}

}  // namespace game
