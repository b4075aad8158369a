#pragma once
#include "game/component/parts.h"
#include "game/resource/resource_manager.h"

namespace game {

// The battle screen and the windows over it share one set of textures.
inline constexpr i32 BATTLE_TEXTURES = 5;

// A piece of one of them.
class BattlePart : public Container, public Parts {
 protected:
  Container& partsHome() override { return *this; }
  const TextureResource* partsTextures() override {
    return ResourceManager::getTextureResource(BATTLE_TEXTURES);
  }
};

// The picture that stands for a terrain; empty for a number that names none.
inline Text terrainBadge(i32 terrain) {
  constexpr const char* BADGES[] = {"suiji",    "pingyuan", "shuiyu",  "shandi",
                                    "chengchi", "senlin",   "chengchi"};
  return terrain >= 0 && terrain < std::ssize(BADGES) ? BADGES[terrain] : "";
}

// Whether a hero's tactic is one for this terrain.
constexpr bool suitsTerrain(i32 tacticIcon, i32 terrain) {
  constexpr std::pair<i32, i32> SUITS[] = {{1004, 1}, {1004, 5}, {1005, 2}, {1006, 3},
                                           {1007, 4}, {1007, 6}, {1008, 4}, {1008, 6}};
  return std::ranges::count(SUITS, std::pair(tacticIcon, terrain)) > 0;
}

}  // namespace game
