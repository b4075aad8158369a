#include "framework/animation/player/animation_clip.h"

#include <algorithm>
#include <cmath>

namespace framework {
namespace {

double rateOf(const Xml& description, double otherwise) {
  return std::clamp(description.real("fps", otherwise), 0.1, 120.0);
}

AnimationClip::Part readPart(const TextureAtlas* atlas, const Xml& description) {
  auto real = [&](const char* name, double otherwise = 0) {
    return static_cast<float>(description.real(name, otherwise));
  };
  float turn = real("rotation"), scaleX = real("scaleX", 1), scaleY = real("scaleY", 1);
  return {atlas ? atlas->getTexture(Text(description["texture"])) : nullptr,
          {std::cos(turn) * scaleX, std::sin(turn) * scaleX, -std::sin(turn) * scaleY,
           std::cos(turn) * scaleY, real("x"), real("y")},
          real("alpha", 1)};
}

AnimationClip::Frame readFrame(const TextureAtlas* atlas, const Xml& description, double fps) {
  AnimationClip::Frame frame{{}, std::max(description.real("duration", 1), 0.1) / fps};
  if (description.has("texture")) frame.parts.push_back(readPart(atlas, description));
  for (const Xml& part : description.children("Part")) frame.parts.push_back(readPart(atlas, part));
  std::erase_if(frame.parts, [](const AnimationClip::Part& part) { return !part.texture; });
  return frame;
}

}  // namespace

AnimationClip::AnimationClip(const TextureAtlas* atlas, const Xml& animations, std::string_view name) {
  const double fps = rateOf(animations, FRAME_RATE);
  for (const Xml& animation : animations.children("Animation"))
    if (animation["name"] == name)
      for (const Xml& frame : animation.children("Frame"))
        seconds += frames.emplace_back(readFrame(atlas, frame, rateOf(animation, fps))).seconds;
}

void AnimationClip::Frame::draw(Painter& painter, const Matrix& matrix, float alpha) const {
  for (const Part& part : parts)
    painter.texture(*part.texture, matrix * part.matrix, packColor(0xFFFFFF, alpha * part.alpha));
}

void AnimationClip::draw(Painter& painter, const Matrix& matrix, float alpha, double time, bool loops) const {
  if (frames.empty()) return;
  if (loops) time = std::fmod(time, seconds);
  std::size_t shown = 0;
  for (; shown + 1 < frames.size() && time >= frames[shown].seconds; ++shown) time -= frames[shown].seconds;
  frames[shown].draw(painter, matrix, alpha);
}

}  // namespace framework
