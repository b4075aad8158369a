/*
 * Stands in for a real painter by keeping vertices in memory, while clips, filters, blends and
 * masks are ignored.
 */
#pragma once
#include "engine/display/painter.h"

// Records the vertices of everything that is drawn.
class QuadPainter final : public engine::Painter {
 public:
  // The store holds 262144 vertices and is never resized, since vertices_ points into it.
  QuadPainter() : store_(std::size_t{1} << 18) { vertices_ = store_.data(), room_ = store_.size(); }
  // The span looks into the store, so drawing after clear() overwrites what it shows.
  std::span<const engine::Vertex> vertices() const { return {store_.data(), used_}; }
  int textures() const { return textures_; }  // number of texture changes
  void clear() { used_ = 0, textures_ = 0, root_ = nullptr; }

  void pushClip(const engine::Rect&) override {}
  void popClip() override {}
  void pushFilter(const engine::ColorMatrix&) override {}
  void popFilter() override {}
  void pushBlend(engine::BlendMode) override {}
  void popBlend() override {}
  void pushMask(const engine::Texture*, const engine::Matrix&) override {}
  void popMask() override {}

 private:
  void changeTexture(engine::TextureRoot& root) override { root_ = &root, ++textures_; }
  std::vector<engine::Vertex> store_;
  int textures_ = 0;
};
