#pragma once
#include "engine/display/display_object.h"

namespace game {
using namespace engine;

// A diamond shape that fills its box, drawn in one colour or with a diamond-shaped texture. Only the diamond
// is drawn, so the transparent corners of the texture cost no fill rate.
class Diamond final : public DisplayObject {
 public:
  explicit Diamond(Point size) : size_(size) {}
  void setTexture(Ref<Texture> texture) {
    texture_ = std::move(texture);
    changed();
  }
  Rect contentBounds(const Matrix& matrix) const override { return matrix.bounds({0, 0, size_.x, size_.y}); }

  static void draw(Painter& painter, const Matrix& matrix, const Rect& place, const Texture& texture,
                   u32 color);

 protected:
  void render(Painter& painter, const DrawState& state) override {
    if (texture_)
      draw(painter, state.matrix, {0, 0, size_.x, size_.y}, *texture_, packColor(0xFFFFFF, state.alpha));
  }

 private:
  const Point size_;
  Ref<Texture> texture_;
};

}  // namespace game
