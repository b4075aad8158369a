/*
 * Steps through textures by elapsed time. follow() connects advance() to the frame signal while
 * the clip plays on a stage. From there, a loop without COMPLETE listeners may move to the loop
 * signal and take its steps from loopSteps(); other clips count time_ themselves.
 */
#include "engine/display/movie_clip.h"

#include "engine/core/watching.h"
#include "engine/display/container.h"

namespace engine {

MovieClip::MovieClip(List<Ref<Texture>> frames, float framesPerSecond)
    : Image(frames.empty() ? nullptr : frames.front()), frames_(std::move(frames)) {
  setFrameRate(framesPerSecond);
}

void MovieClip::follow() {
  // Each change starts again from the frame signal, where advance() decides anew which way
  // applies.
  loopSignal().remove(this, &MovieClip::advance);
  if (isPlaying_ && stage() && numFrames() > 0)
    frameSignal().add(this, &MovieClip::advance);
  else
    frameSignal().remove(this, &MovieClip::advance);
}
void MovieClip::onRemovedFromStage() {
  frameSignal().remove(this, &MovieClip::advance);
  loopSignal().remove(this, &MovieClip::advance);
}

void MovieClip::play() {
  if (!loop && frame_ == numFrames() - 1 && !isPlaying_) setCurrentFrame(0);  // replays a clip that has ended
  isPlaying_ = true;
  follow();
}
void MovieClip::pause() {
  isPlaying_ = false;
  follow();
}
void MovieClip::stop() {
  pause();
  setCurrentFrame(0);
}

void MovieClip::setCurrentFrame(int frame) {
  time_ = 0;
  // The inner max keeps the clamp's range valid when there are no frames.
  frame_ = std::clamp(frame, 0, std::max(0, numFrames() - 1));
  if (numFrames() > 0) setTexture(frames_[static_cast<std::size_t>(frame_)]);
}

void MovieClip::advance(double seconds) {
  if (loop && !hasEventListener(COMPLETE)) {
    if (moveToLoops(this, &MovieClip::advance)) return;
    // A loop that is not visible is not advanced, because it would cause constant rendering.
    for (const DisplayObject* object = this; object; object = object->parent())
      if (!object->visible()) return;
    if (const int steps = loopSteps(rate_)) setCurrentFrame((frame_ + steps) % numFrames());
    return;
  }
  // Returns to counting time when a COMPLETE listener was added or loop was switched off
  // meanwhile.
  if (loopSignal().remove(this, &MovieClip::advance)) frameSignal().add(this, &MovieClip::advance);
  Ref<MovieClip> self(this);  // a listener may release the clip
  time_ += seconds * rate_;
  while (time_ >= 1 && isPlaying_ && stage()) {
    // Saved because setCurrentFrame() clears time_. A time_ of 2.5 moves two frames and leaves
    // 0.5.
    double rest = time_ - 1;
    if (frame_ + 1 < numFrames()) {
      setCurrentFrame(frame_ + 1);
    } else {
      if (loop)
        setCurrentFrame(0);
      else
        pause();
      // Set before the event, so that a listener's setCurrentFrame() keeps its cleared time.
      time_ = rest;
      dispatchEventWith(COMPLETE);
      continue;
    }
    time_ = rest;
  }
}

}  // namespace engine
