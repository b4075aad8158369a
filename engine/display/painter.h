#pragma once
#include "engine/display/geometry.h"
#include "engine/display/texture.h"

namespace engine {

enum class BlendMode : u8 { Normal, None };

// A 4 x 5 colour matrix: red' = m[0] red + m[1] green + m[2] blue + m[3] alpha + m[4], and so on for green,
// blue and alpha. Offsets are in the range 0 to 255.
using ColorMatrix = std::array<float, 20>;

struct Vertex {
  float x, y, u, v;
  u32 color;  // red in the lowest byte, premultiplied with alpha
};

constexpr u32 packColor(u32 rgb, float alpha) {
  if (alpha >= 1) return (rgb >> 16 & 255) | (rgb & 0xFF00) | (rgb & 255) << 16 | 0xFF000000;
  auto part = [&](int shift) {
    return static_cast<u32>(static_cast<float>(rgb >> shift & 255) * alpha + 0.5f);
  };
  return part(16) | part(8) << 8 | part(0) << 16 | static_cast<u32>(255 * alpha + 0.5f) << 24;
}

// The interface of the renderer. It collects quads in stage coordinates and draws those with equal state in
// one draw call.
class Painter {
 public:
  virtual ~Painter() = default;

  // Returns four vertices (top left, top right, bottom left, bottom right) to fill for a quad with this
  // texture.
  Vertex* quad(TextureRoot& root) {
    if (&root != root_ || used_ + 4 > room_) changeTexture(root);
    Vertex* vertices = vertices_ + used_;
    used_ += 4;
    return vertices;
  }
  void texture(const Texture& texture, const Matrix& matrix, u32 color) {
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
  // Stretches a part of the texture's content, given as fractions of it, over a rectangle.
  void stretch(const Texture& texture, const Rect& part, const Rect& place, const Matrix& matrix, u32 color);
  void rect(const Rect& rect, const Matrix& matrix, u32 color);

  // States are nested: each push needs its pop.
  virtual void pushClip(const Rect& stageRect) = 0;
  virtual void popClip() = 0;
  virtual void pushFilter(const ColorMatrix& matrix) = 0;
  virtual void popFilter() = 0;
  virtual void pushBlend(BlendMode mode) = 0;
  virtual void popBlend() = 0;
  // Until popMask(), only what lies inside the mask is drawn: a circle in stage coordinates (an ellipse if
  // scaled), or the alpha of a texture placed by the matrix. Of masks within each other, the innermost counts.
  virtual void pushMask(const Texture* texture, const Matrix& matrix) = 0;
  virtual void popMask() = 0;

  // Device pixels for each stage unit, for text that is rendered in its final size.
  float pixelScale = 1;
  // Frame counter, by which caches find out what is still in use.
  u32 frame = 0;

 protected:
  virtual void changeTexture(TextureRoot& root) = 0;  // draws what was collected and reserves memory
  TextureRoot* root_ = nullptr;
  Vertex* vertices_ = nullptr;
  std::size_t used_ = 0;
  std::size_t room_ = 0;
};

}  // namespace engine
