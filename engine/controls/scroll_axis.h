#pragma once
#include <algorithm>

#include "engine/core/types.h"

namespace engine {

// How a finger and the content's own weight move a scroller along one direction: it follows the finger, gives
// way like rubber beyond its ends, rolls on when let go, and comes back.
class ScrollAxis {
 public:
  float position() const { return position_; }  // beyond 0 and max() while it gives way
  float max() const { return max_; }
  float goal() const { return mode_ == Mode::Glide ? to_ : position_; }
  bool elastic = true;

  void setRange(float view, float content);
  void shift(float distance) {
    position_ += distance;
    finger_ += distance;
    from_ += distance;
    to_ += distance;
  }
  void jump(float position);                   // at once, within the ends
  void glide(float position, double seconds);  // within the ends
  void grab();                                 // the finger is down and holds it
  void drag(float distance);                   // the finger moved
  void release(float velocity);                // points per second
  void stop();

  bool step(double seconds);  // false when nothing moves any more
  bool isMoving() const { return mode_ != Mode::Rest; }
  float speed() const { return isMoving() ? std::abs(velocity_) : 0; }  // of its own
  // Where it will come to rest by itself when let go now.
  float reach(float velocity) const;

 private:
  enum class Mode : u8 { Rest, Held, Roll, Return, Glide };
  float within(float position) const { return std::clamp(position, 0.f, max_); }
  void returnOrRest();

  Mode mode_ = Mode::Rest;
  float position_ = 0, view_ = 0, max_ = 0;
  float finger_ = 0;  // where the content would be if it were stiff
  float velocity_ = 0;
  float from_ = 0, to_ = 0;
  double time_ = 0, duration_ = 0;
};

}  // namespace engine
