/*
 * Draws a plain rectangle, a whole texture and a texture stretched in nine parts. Setters store a
 * value and call changed(); render() later packs the colour with the inherited alpha and gives the
 * Painter local rectangles along with the state's matrix. Quad and Scale9Image keep their own
 * size_, so their width and height change the geometry and not a scale. Images without a texture
 * draw nothing.
 */
#include "engine/display/image.h"

namespace engine {

Quad::Quad(float width, float height, u32 color, float alpha) : size_{width, height}, color_(color) {
  setAlpha(alpha);
}
void Quad::setColor(u32 color) { color_ = color, changed(); }
void Quad::setWidth(float width) { size_.x = width, changed(); }
void Quad::setHeight(float height) { size_.y = height, changed(); }
void Quad::render(Painter& painter, const DrawState& state) {
  painter.rect({0, 0, size_.x, size_.y}, state.matrix, packColor(color_, state.alpha));
}

Image::Image(Ref<Texture> texture) : texture_(std::move(texture)) {}
void Image::setTexture(Ref<Texture> texture) {
  // A movie clip that repeats a texture in successive frames thus causes no changed() for it.
  if (texture_ == texture) return;
  texture_ = std::move(texture);
  changed();
}
void Image::setColor(u32 color) { color_ = color, changed(); }
Rect Image::contentBounds(const Matrix& matrix) const {
  return texture_ ? matrix.bounds({0, 0, texture_->width(), texture_->height()}) : Rect{};
}
void Image::render(Painter& painter, const DrawState& state) {
  if (texture_) painter.texture(*texture_, state.matrix, packColor(color_, state.alpha));
}

Scale9Image::Scale9Image(Ref<Texture> texture, const Rect& grid) : texture_(std::move(texture)), grid_(grid) {
  if (texture_) size_ = {texture_->width(), texture_->height()};
}
// Keeps size_, so the new texture fills the area of the old one. Only the constructor takes the
// size from the texture.
void Scale9Image::setTexture(Ref<Texture> texture, const Rect& grid) {
  texture_ = std::move(texture);
  grid_ = grid;
  changed();
}
void Scale9Image::setColor(u32 color) { color_ = color, changed(); }
void Scale9Image::setWidth(float width) { size_.x = std::max(0.f, width), changed(); }
void Scale9Image::setHeight(float height) { size_.y = std::max(0.f, height), changed(); }

void Scale9Image::render(Painter& painter, const DrawState& state) {
  if (!texture_ || size_.x <= 0 || size_.y <= 0) return;
  // The cut lines in the texture and in the image. Corners shrink equally when the image is too small for
  // them.
  struct Axis {
    float from[4], to[4];
  };
  auto cut = [](float size, float begin, float middle, float target) {
    // The clamps keep the cuts in order even if the grid reaches beyond the texture. Size 100,
    // begin 20 and middle 50 give first 20 and last 30; a target of 200 is then cut at 20 and 170.
    float first = std::clamp(begin, 0.f, size), last = std::clamp(size - begin - middle, 0.f, size - first);
    // With the same corners and a target of 25, shrink is 0.5 and both inner cuts fall on 10. The
    // minimum avoids a division by zero when the grid has the full size.
    float shrink = std::min(1.f, target / std::max(first + last, 1e-6f));
    return Axis{{0, first, size - last, size}, {0, first * shrink, target - last * shrink, target}};
  };
  Axis across = cut(texture_->width(), grid_.x, grid_.width, size_.x);
  Axis down = cut(texture_->height(), grid_.y, grid_.height, size_.y);
  const Rect& content = texture_->content();
  u32 color = packColor(color_, state.alpha);
  for (int row = 0; row < 3; ++row)
    for (int column = 0; column < 3; ++column) {
      // Trimmed textures have no pixels outside their content.
      float left = std::max(across.from[column], content.x),
            right = std::min(across.from[column + 1], content.right());
      float top = std::max(down.from[row], content.y),
            bottom = std::min(down.from[row + 1], content.bottom());
      // Also ensures that the slice's length, by which along() divides, is above zero.
      if (right <= left || bottom <= top) continue;
      auto along = [](const Axis& axis, int i, float at) {
        float length = axis.from[i + 1] - axis.from[i];
        return axis.to[i] + (at - axis.from[i]) * (axis.to[i + 1] - axis.to[i]) / length;
      };
      float xs[2] = {along(across, column, left), along(across, column, right)};
      float ys[2] = {along(down, row, top), along(down, row, bottom)};
      if (xs[1] <= xs[0] || ys[1] <= ys[0]) continue;
      // The source part is relative to the content, not to the untrimmed texture: left 20 in
      // content from 10 with width 80 becomes 0.125.
      painter.stretch(*texture_,
                      {(left - content.x) / content.width, (top - content.y) / content.height,
                       (right - left) / content.width, (bottom - top) / content.height},
                      {xs[0], ys[0], xs[1] - xs[0], ys[1] - ys[0]}, state.matrix, color);
    }
}

}  // namespace engine
