#pragma once
#include "engine/display/display_object.h"

namespace engine {

// A rectangle with a solid colour.
class Quad : public DisplayObject {
 public:
  Quad(float width, float height, u32 color = 0xFFFFFF, float alpha = 1);
  u32 color() const { return color_; }
  void setColor(u32 color);
  void setWidth(float width) override;
  void setHeight(float height) override;
  Rect contentBounds(const Matrix& matrix) const override { return matrix.bounds({0, 0, size_.x, size_.y}); }

 protected:
  void render(Painter& painter, const DrawState& state) override;

 private:
  Point size_;
  u32 color_;
};

// Displays a texture in its original size; width and height scale it.
class Image : public DisplayObject {
 public:
  explicit Image(Ref<Texture> texture);
  const Ref<Texture>& texture() const { return texture_; }
  void setTexture(Ref<Texture> texture);
  u32 color() const { return color_; }
  void setColor(u32 color);  // multiplied with the texture's colours
  Rect contentBounds(const Matrix& matrix) const override;

 protected:
  void render(Painter& painter, const DrawState& state) override;

 private:
  Ref<Texture> texture_;
  u32 color_ = 0xFFFFFF;
};

// Stretches the middle of a texture and keeps the size of its corners. The grid is the middle part in the
// texture's points; if it has the full width or height, the image has three slices instead of nine.
class Scale9Image : public DisplayObject {
 public:
  Scale9Image(Ref<Texture> texture, const Rect& grid);
  const Ref<Texture>& texture() const { return texture_; }
  void setTexture(Ref<Texture> texture, const Rect& grid);
  void setColor(u32 color);
  void setWidth(float width) override;
  void setHeight(float height) override;
  Rect contentBounds(const Matrix& matrix) const override { return matrix.bounds({0, 0, size_.x, size_.y}); }

 protected:
  void render(Painter& painter, const DrawState& state) override;

 private:
  Ref<Texture> texture_;
  Rect grid_;
  Point size_;
  u32 color_ = 0xFFFFFF;
};

}  // namespace engine
