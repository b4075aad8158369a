#pragma once
#include <algorithm>

#include "engine/core/types.h"

namespace engine {

// The physics of scrolling in one direction: follows the finger, stretches beyond the ends, continues with
// inertia and springs back.
class ScrollAxis {
 public:
  float position() const { return position_; }  // below 0 or above max() while stretched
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
  void jump(float position);                   // moves at once, within the ends
  void glide(float position, double seconds);  // animated, within the ends
  void grab();                                 // a finger went down
  void drag(float distance);                   // the finger has moved
  void release(float velocity);                // in points per second
  void stop();

  bool step(double seconds);  // returns false when the movement has ended
  bool isMoving() const { return mode_ != Mode::Rest; }
  float speed() const { return isMoving() ? std::abs(velocity_) : 0; }  // of inertia, without the finger
  // The position where it would stop if it were released now.
  float reach(float velocity) const;

 private:
  enum class Mode : u8 { Rest, Held, Roll, Return, Glide };
  float within(float position) const { return std::clamp(position, 0.f, max_); }
  void returnOrRest();

  Mode mode_ = Mode::Rest;
  float position_ = 0, view_ = 0, max_ = 0;
  float finger_ = 0;  // the position without resistance
  float velocity_ = 0;
  float from_ = 0, to_ = 0;
  double time_ = 0, duration_ = 0;
};

}  // namespace engine
