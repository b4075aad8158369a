#include "engine/display/painter.h"

namespace engine {

void Painter::texture(const Texture& texture, const Matrix& matrix, u32 color) {
  const Rect& place = texture.content();
  const auto& corners = texture.corners();
  Vertex* v = quad(*texture.root());
  Point origin = matrix * Point{place.x, place.y};
  float rightX = matrix.a * place.width, rightY = matrix.b * place.width;
  float downX = matrix.c * place.height, downY = matrix.d * place.height;
  v[0] = {origin.x, origin.y, corners[0].u, corners[0].v, color};
  v[1] = {origin.x + rightX, origin.y + rightY, corners[1].u, corners[1].v, color};
  v[2] = {origin.x + downX, origin.y + downY, corners[2].u, corners[2].v, color};
  v[3] = {origin.x + rightX + downX, origin.y + rightY + downY, corners[3].u, corners[3].v, color};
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
