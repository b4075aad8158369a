#include "engine/display/painter.h"

namespace engine {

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
