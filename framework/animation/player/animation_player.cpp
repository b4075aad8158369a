#include "framework/animation/player/animation_player.h"

#include "engine/core/watching.h"
#include "framework/resource/asset_manager.h"

namespace framework {

AnimationPlayer::AnimationPlayer(Ref<TextureAtlas> atlas, Xml animationXML, std::string_view start)
    : atlas_(std::move(atlas)), animationXML_(std::move(animationXML)) {
  if (!start.empty()) playAnimation(start);
}

AnimationPlayer::AnimationPlayer(const AssetManager& textures, const List<Text>& names,
                                 std::string_view start) {
  for (const Text& name : names) sequences_.emplace_back(name, textures.getTextures(name));
  if (!start.empty()) playAnimation(start);
}

void AnimationPlayer::playAnimation(std::string_view name, int loops, bool autoPlay) {
  frames_ = AnimationClip(atlas_.get(), animationXML_, name).frames;
  for (const auto& [key, textures] : sequences_)
    if (key == name)
      for (const auto& texture : textures)
        frames_.push_back({{{texture, {}}}, 1 / AnimationClip::FRAME_RATE});

  frame_ = 0;
  time_ = 0;
  loops_ = loops;
  isPlaying_ = !frames_.empty() || loops > 0;
  completed_ = std::make_unique<Signal<>>();
  pause(!autoPlay);
  changed();
}

void AnimationPlayer::pause(bool pause) {
  isPaused_ = pause;
  listen();
}

void AnimationPlayer::listen() {
  loopSignal().remove(this, &AnimationPlayer::onFrame);
  if (stage() && isPlaying_ && !isPaused_)
    frameSignal().add(this, &AnimationPlayer::onFrame);
  else
    frameSignal().remove(this, &AnimationPlayer::onFrame);
}

void AnimationPlayer::onFrame(double seconds) {
  if (frames_.empty()) return finish();  // an animation that the packet lacks completes at once
  std::size_t before = frame_;
  for (time_ += seconds; time_ >= frames_[frame_].seconds;) {
    time_ -= frames_[frame_].seconds;
    if (frame_ + 1 < frames_.size()) {
      ++frame_;
    } else if (loops_ == 0 || --loops_ > 0) {
      frame_ = 0;
    } else {
      changed();
      return finish();  // the last frame stays visible
    }
  }
  if (frame_ != before) changed();
  if (loops_ == 0) moveToLoops(this, &AnimationPlayer::onFrame);
}

void AnimationPlayer::finish() {
  isPlaying_ = false;
  listen();
  auto completed = std::exchange(completed_, std::make_unique<Signal<>>());
  (*completed)();
}

Rect AnimationPlayer::contentBounds(const Matrix& matrix) const {
  Rect bounds;
  if (!frames_.empty())
    for (const AnimationClip::Part& part : frames_[frame_].parts)
      bounds =
          bounds.united((matrix * part.matrix).bounds({0, 0, part.texture->width(), part.texture->height()}));
  return bounds;
}

void AnimationPlayer::render(Painter& painter, const DrawState& state) {
  if (!frames_.empty()) frames_[frame_].draw(painter, state.matrix, state.alpha);
}

void AnimationPlayer::dispose() {
  isPlaying_ = false;
  listen();
  frames_.clear();
  sequences_.clear();
  atlas_ = nullptr;
  animationXML_ = {};
  DisplayObject::dispose();
}

}  // namespace framework
