/*
 * Fills the four vertices of a quad, with positions moved to stage coordinates by the matrix.
 */
#include "engine/display/painter.h"

namespace engine {

void Painter::stretch(const Texture& texture, const Rect& part, const Rect& place, const Matrix& matrix,
                      u32 color) {
  const auto& c = texture.corners();
  // Maps fractions of the content to texture coordinates by three of its corners, so a texture
  // stored rotated works too. Corners at u 0.2 and 0.6 put fraction 0.5 at 0.4.
  const Matrix toImage{c[1].u - c[0].u, c[1].v - c[0].v, c[2].u - c[0].u, c[2].v - c[0].v, c[0].u, c[0].v};
  Vertex* v = quad(*texture.root());
  for (int i = 0; i < 4; ++i) {
    const auto corner = [i](const Rect& r) {
      // Bit 0 chooses right, bit 1 bottom, which matches the order of quad().
      return Point{i & 1 ? r.right() : r.x, i & 2 ? r.bottom() : r.y};
    };
    const Point image = toImage * corner(part), point = matrix * corner(place);
    v[i] = {point.x, point.y, image.x, image.y, color};
  }
}

void Painter::rect(const Rect& rect, const Matrix& matrix, u32 color) {
  Vertex* v = quad(*Texture::white()->root());
  Point corners[4] = {
      {rect.x, rect.y}, {rect.right(), rect.y}, {rect.x, rect.bottom()}, {rect.right(), rect.bottom()}};
  for (int i = 0; i < 4; ++i) {
    Point p = matrix * corners[i];
    v[i] = {p.x, p.y, 0.5f, 0.5f, color};
  }
}

}  // namespace engine
