#pragma once
#include "engine/codec/xml.h"
#include "engine/display/painter.h"
#include "engine/display/texture_atlas.h"

namespace framework {
using namespace engine;

// The frames of one animation of a packet. They are parsed once and shared: any number of figures can draw
// the clip, each at its own time.
struct AnimationClip {
  static constexpr double FRAME_RATE = 12;  // used unless the packet sets a frame rate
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
  // Draws the frame that is due at this time after the start. Without loops the last frame stays.
  void draw(Painter& painter, const Matrix& matrix, float alpha, double time, bool loops) const;

  List<Frame> frames;  // empty when the packet has no such animation
  double seconds = 0;
};

}  // namespace framework
