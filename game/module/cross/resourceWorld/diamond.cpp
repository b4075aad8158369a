/*
 * Draws a diamond as one quad whose corners are the midpoints of the sides of its box, and takes
 * the texture coordinates at the same points.
 */
#include "game/module/cross/resourceWorld/diamond.h"

namespace game {

void Diamond::draw(Painter& painter, const Matrix& matrix, const Rect& place, const Texture& texture,
                   u32 color) {
  constexpr Point SHARES[] = {{0.5f, 0}, {1, 0.5f}, {0, 0.5f}, {0.5f, 1}};
  const auto& corner = texture.corners();
  const Rect& content = texture.content();  // the picture without its transparent border
  Vertex* vertices = painter.quad(*texture.root());
  for (std::size_t i = 0; i < std::size(SHARES); ++i) {
    const Point at =
        matrix * Point{place.x + SHARES[i].x * place.width, place.y + SHARES[i].y * place.height};
    // The shares refer to the untrimmed picture. With a width of 200 and content from 10 to 190,
    // the middle gives (100 - 10) / 180 = 0.5.
    const float across = (SHARES[i].x * texture.width() - content.x) / content.width,
                down = (SHARES[i].y * texture.height() - content.y) / content.height;
    vertices[i] = {
        at.x, at.y, corner[0].u + across * (corner[1].u - corner[0].u) + down * (corner[2].u - corner[0].u),
        corner[0].v + across * (corner[1].v - corner[0].v) + down * (corner[2].v - corner[0].v), color};
  }
}

}  // namespace game
