#pragma once
#include "game/component/g_image.h"
#include "game/component/parts.h"

namespace game {

// The picture of a stage, grey while it is locked. Unknown numbers use the default picture.
inline Ref<Texture> terrainOf(Parts& view, bool isOpen, i32 icon) {
  constexpr PictureFamily OPEN{"terrain", "terrain1"}, CLOSED{"terrains", "terrains1"};
  return view.texture((isOpen ? OPEN : CLOSED)[icon]);
}

// Places an arrow between two positions on the map.
inline void drawRoute(GImage& arrow, Point from, Point to) {
  constexpr float THICKNESS = 20;
  arrow.setVisible(true);
  arrow.setSize(std::hypot(to.x - from.x, to.y - from.y), THICKNESS);
  arrow.setPivot(0, THICKNESS / 2);
  arrow.setPosition(from.x, from.y);
  arrow.setRotation(std::atan2(to.y - from.y, to.x - from.x));
}

}  // namespace game
