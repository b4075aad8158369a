#pragma once
#include "engine/display/geometry.h"
#include "engine/display/texture.h"

namespace engine {

enum class BlendMode : u8 { Normal, None, Add, Multiply, Screen, Erase };

// red' = m[0] red + m[1] green + m[2] blue + m[3] alpha + m[4]; then green, blue, alpha. Offsets from 0 to
// 255.
using ColorMatrix = std::array<float, 20>;

struct Vertex {
  float x, y, u, v;
  u32 color;  // red in the lowest byte, multiplied by alpha
};

constexpr u32 packColor(u32 rgb, float alpha) {
  if (alpha >= 1) return (rgb >> 16 & 255) | (rgb & 0xFF00) | (rgb & 255) << 16 | 0xFF000000;
  auto part = [&](int shift) {
    return static_cast<u32>(static_cast<float>(rgb >> shift & 255) * alpha + 0.5f);
  };
  return part(16) | part(8) << 8 | part(0) << 16 | static_cast<u32>(255 * alpha + 0.5f) << 24;
}

// Collects quads and draws those of equal state in one call. Objects draw through it, in stage coordinates.
class Painter {
 public:
  virtual ~Painter() = default;

  // Room for four vertices (top left, top right, bottom left, bottom right) of a quad with this texture.
  Vertex* quad(TextureRoot& root) {
    if (&root != root_ || used_ + 4 > room_) changeTexture(root);
    Vertex* vertices = vertices_ + used_;
    used_ += 4;
    return vertices;
  }
  void texture(const Texture& texture, const Matrix& matrix, u32 color) {
    const Rect& place = texture.content();
    if (!texture.root()->parts().empty()) return stretch(texture, {0, 0, 1, 1}, place, matrix, color);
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
  // A part of the texture's content, in shares of it, stretched over a place.
  void stretch(const Texture& texture, const Rect& part, const Rect& place, const Matrix& matrix, u32 color);
  void rect(const Rect& rect, const Matrix& matrix, u32 color);

  // States nest; each push needs its pop.
  virtual void pushClip(const Rect& stageRect) = 0;
  virtual void popClip() = 0;
  virtual void pushFilter(const ColorMatrix& matrix) = 0;
  virtual void popFilter() = 0;
  virtual void pushBlend(BlendMode mode) = 0;
  virtual void popBlend() = 0;
  // What is drawn until popMask shows only where the mask is opaque: a circle in stage coordinates (an
  // ellipse when scaled), or the alpha of a texture placed by its matrix.
  virtual void pushMask(const Texture* texture, const Matrix& matrix) = 0;
  virtual void popMask() = 0;

  // How many device pixels a stage unit has: texts are rendered for it.
  float pixelScale = 1;
  // Counts what was drawn, so that caches know what is still in use.
  u32 frame = 0;

 protected:
  virtual void changeTexture(TextureRoot& root) = 0;  // flushes and makes room
  TextureRoot* root_ = nullptr;
  Vertex* vertices_ = nullptr;
  std::size_t used_ = 0;
  std::size_t room_ = 0;
};

}  // namespace engine
