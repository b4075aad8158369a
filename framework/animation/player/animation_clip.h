#pragma once
#include "engine/codec/xml.h"
#include "engine/display/painter.h"
#include "engine/display/texture_atlas.h"

namespace framework {
using namespace engine;

// The frames of one animation of a packet, read once. Any number of figures can show it, each at its own
// time.
struct AnimationClip {
  static constexpr double FRAME_RATE = 12;  // unless the packet names one
  struct Part {
    Ref<Texture> texture;
    Matrix matrix;
    float alpha = 1;
  };
  struct Frame {
    List<Part> parts;
    double seconds = 0;
    void draw(Painter& painter, const Matrix& matrix, float alpha) const;
  };

  AnimationClip() = default;
  AnimationClip(const TextureAtlas* atlas, const Xml& animations, std::string_view name);
  // What shows so long after the start; without loops the last frame stays.
  void draw(Painter& painter, const Matrix& matrix, float alpha, double time, bool loops) const;

  List<Frame> frames;  // none when the packet lacks it
  double seconds = 0;
};

}  // namespace framework
