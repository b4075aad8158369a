#pragma once
#include "engine/media/other_programs.h"

namespace game {
using namespace engine;

// Plays a full-screen video, such as the opening. The engine's player provides the view.
class VideoPlayer final : public Object {
 public:
  VideoPlayer(Stage* /*nativeStage*/, i32 /*width*/, i32 /*height*/, double /*scaleFactor*/) {}
  template <class F>
  void play(const Text& url, F onComplete) {
    clear();
    video_->completed.add(this, std::move(onComplete));
    video_->play(url);
  }
  void clear() { video_->clear(), video_ = make<Video>(); }  // stops without raising an event

 private:
  Ref<Video> video_ = make<Video>();
};

}  // namespace game
