#pragma once
#include "engine/display/image.h"

namespace engine {

// Plays a sequence of textures while it is on the stage; otherwise it is paused and needs no time. Raises
// COMPLETE after each pass.
class MovieClip : public Image {
 public:
  explicit MovieClip(List<Ref<Texture>> frames, float framesPerSecond = 24);
  bool loop = true;

  void play();
  void pause();  // keeps the current frame
  void stop();   // returns to the first frame
  bool isPlaying() const { return isPlaying_; }
  int numFrames() const { return static_cast<int>(frames_.size()); }
  void setCurrentFrame(int frame);  // index from 0
  float frameRate() const { return rate_; }
  void setFrameRate(float framesPerSecond) { rate_ = std::max(0.01f, framesPerSecond); }

 protected:
  void onAddedToStage() override { follow(); }
  void onRemovedFromStage() override;

 private:
  void follow();
  void advance(double seconds);
  List<Ref<Texture>> frames_;
  float rate_;
  double time_ = 0;  // time spent on the current frame, in frames
  int frame_ = 0;
  bool isPlaying_ = true;
};

}  // namespace engine
