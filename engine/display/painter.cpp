#include "engine/display/painter.h"

namespace engine {

void Painter::stretch(const Texture& texture, const Rect& part, const Rect& place, const Matrix& matrix,
                      u32 color) {
  const auto& c = texture.corners();
  Matrix toImage{c[1].u - c[0].u, c[1].v - c[0].v, c[2].u - c[0].u, c[2].v - c[0].v, c[0].u, c[0].v};
  // Draws the part of the image that lies in one piece. `shares` is that part, `held` all that the piece
  // contains, both as fractions of the image.
  auto draw = [&](TextureRoot& piece, const Rect& shares, const Rect& held) {
    Vertex* v = quad(piece);
    for (int i = 0; i < 4; ++i) {
      Point at{i & 1 ? shares.right() : shares.x, i & 2 ? shares.bottom() : shares.y};
      Point image = toImage * at;
      Point point = matrix * Point{place.x + (at.x - part.x) / part.width * place.width,
                                   place.y + (at.y - part.y) / part.height * place.height};
      v[i] = {point.x, point.y, (image.x - held.x) / held.width, (image.y - held.y) / held.height, color};
    }
  };
  TextureRoot& root = *texture.root();
  if (root.parts().empty()) return draw(root, part, {0, 0, 1, 1});
  auto toShares = toImage.inverted();
  if (!toShares) return;
  Rect wanted = toImage.bounds(part);
  for (const TextureRoot::Part& piece : root.parts()) {
    Rect seen = piece.place.intersected(wanted);
    if (!seen.isEmpty()) draw(*piece.root, toShares->bounds(seen), piece.held);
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
