#pragma once
#include "game/constant/map_family.h"

namespace game {
using namespace engine;

enum class MapKind : u8 {
  Home,
  CrossWorld,
  CrossCountry,
  FarArmy,
  Dynasty,
  CrossTeam,
  CrossAlliance,
  DreamLand,
  Jiuding,
};
inline constexpr std::size_t MAP_KINDS = 9;

// The differences between the maps.
struct MapTraits {
  using Address = Text (*)(i32 wangchaoId, const Text& name);
  MapKind kind;
  MapFamily family;
  i32 screen;
  i32 width, height;
  Address file, picture;
  const char* music = nullptr;
  bool asksAtEveryEntry = true;  // false: requests its data only when the model is outdated
  bool hasBoxesAndFog = false;
  bool hasHiddenBlocks = false;
  bool hasTeams = false;       // expeditions, death armies and carriages move on it
  float leastZoomShare = 0.5;  // minimum zoom, between the scale that just covers the stage (0) and 1
};
const MapTraits& traitsOf(MapKind kind);

}  // namespace game
