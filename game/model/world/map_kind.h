#pragma once
#include "engine/core/types.h"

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

// The messages that a map speaks. Each family has one model.
enum class MapFamily : u8 { Home, Cross, Dynasty, DreamLand };

// All that differs between the maps.
struct MapTraits {
  using Address = Text (*)(i32 wangchaoId, const Text& name);
  MapKind kind;
  MapFamily family;
  i32 screen;
  i32 width, height;
  Address file, picture;
  const char* music;
  bool asksAtEveryEntry = true;  // else only when the model needs a refresh
  bool hasBoxesAndFog = false;
  bool hasHiddenBlocks = false;
  bool hasTeams = false;       // expeditions, death armies and carriages march on it
  float leastZoomShare = 0.5;  // of the way from the scale that just covers the stage to 1
};
const MapTraits& traitsOf(MapKind kind);

}  // namespace game
