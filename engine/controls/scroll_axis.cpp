/*
 * Computes the scroll position along one axis, from 0 to max_, as a small state machine. A finger
 * goes through grab(), drag() and release(), while jump() and glide() move the content by code.
 * step() then advances rolling, springing back or gliding by the elapsed time and tells whether
 * the axis is still busy.
 */
#include "engine/controls/scroll_axis.h"

namespace engine {
namespace {

constexpr float FRICTION = 2;      // per second: scrolling continues for velocity / friction points
constexpr float SPRING = 12;       // per second, critically damped
constexpr float STILL_SPEED = 15;  // points per second that are no longer visible
constexpr float GIVE = 0.55f;      // how far the content follows a finger beyond its end

// The resistance grows with the distance, so that the content always stays partly visible.
float stretch(float distance, float view) {
  // Approaches the view's length but never reaches it: with a view of 100, a finger 100 beyond the
  // end shows about 35 points.
  return view <= 0 ? 0 : view * (1 - 1 / (distance * GIVE / view + 1));
}
// The inverse of stretch(). The limit of 0.99 keeps the divisor above zero.
float unstretch(float shown, float view) {
  return view <= 0 ? 0 : view / GIVE * (1 / (1 - std::min(shown / view, 0.99f)) - 1);
}

}  // namespace

void ScrollAxis::setRange(float view, float content) {
  view_ = view;
  max_ = std::max(0.f, content - view);
  // The other modes need no correction here, since drag() and step() compare with the new max_
  // themselves.
  if (mode_ == Mode::Rest) position_ = within(position_);
  if (mode_ == Mode::Glide) to_ = within(to_);
}

void ScrollAxis::jump(float position) {
  position_ = within(position);
  if (mode_ == Mode::Held)
    finger_ = position_;
  else
    mode_ = Mode::Rest;
}

void ScrollAxis::glide(float position, double seconds) {
  from_ = position_;
  to_ = within(position);
  time_ = 0;
  duration_ = seconds;
  velocity_ = 0;
  mode_ = from_ == to_ ? Mode::Rest : Mode::Glide;
}

void ScrollAxis::grab() {
  mode_ = Mode::Held;
  // finger_ is the position without resistance. Working it back from the shown position keeps
  // content that is caught beyond its end from jumping at the first drag.
  if (position_ < 0)
    finger_ = -unstretch(-position_, view_);
  else if (position_ > max_)
    finger_ = max_ + unstretch(position_ - max_, view_);
  else
    finger_ = position_;
}

void ScrollAxis::drag(float distance) {
  finger_ += distance;
  // Without this, a finger that went past the end would have to come all the way back before the
  // content moved again.
  if (!elastic) finger_ = within(finger_);
  if (finger_ < 0)
    position_ = -stretch(-finger_, view_);
  else
    position_ = finger_ > max_ ? max_ + stretch(finger_ - max_, view_) : finger_;
}

// Fading speed covers velocity / FRICTION points in total, so 600 points per second carry the
// content 300 points.
float ScrollAxis::reach(float velocity) const { return within(position_ + velocity / FRICTION); }

void ScrollAxis::release(float velocity) {
  if (position_ < 0 || position_ > max_ || std::abs(velocity) < STILL_SPEED) {
    velocity_ = 0;
    return returnOrRest();
  }
  // Stops at a whole point, where text is sharp.
  velocity_ = (std::round(position_ + velocity / FRICTION) - position_) * FRICTION;
  mode_ = Mode::Roll;
}

void ScrollAxis::stop() {
  velocity_ = 0;
  returnOrRest();
}

void ScrollAxis::returnOrRest() {
  bool outside = position_ < 0 || position_ > max_;
  // Rounding may pass a fractional max_, such as 100.6, so the result is limited again.
  if (!outside) position_ = within(std::round(position_));
  mode_ = outside ? Mode::Return : Mode::Rest;
}

bool ScrollAxis::step(double seconds) {
  float time = static_cast<float>(seconds);
  switch (mode_) {
    case Mode::Rest: return false;
    case Mode::Held: return true;
    case Mode::Roll: {
      float left = std::exp(-FRICTION * time);
      position_ += velocity_ * (1 - left) / FRICTION;
      velocity_ *= left;
      if (position_ < 0 || position_ > max_) {
        // The speed is kept, so the content runs on beyond the end before the spring pulls it
        // back.
        if (elastic) return mode_ = Mode::Return, true;
        position_ = within(position_);
        velocity_ = 0;
      }
      // Less than half a point is left at this speed, so rounding lands on the whole point that
      // release() chose.
      if (std::abs(velocity_) < 1) returnOrRest();
      break;
    }
    case Mode::Return: {
      // Solves the spring's motion exactly for the elapsed time, so long frames cannot make it
      // swing up.
      float end = within(position_), out = position_ - end, fade = std::exp(-SPRING * time);
      float pull = velocity_ + SPRING * out;
      float next = (out + pull * time) * fade;
      velocity_ = (velocity_ - SPRING * pull * time) * fade;
      position_ = end + next;
      // Both must be small, because at the outermost point the speed is zero while the content is
      // still away from its end.
      if (std::abs(next) < 0.5f && std::abs(velocity_) < STILL_SPEED) {
        position_ = end;
        mode_ = Mode::Rest;
      }
      break;
    }
    case Mode::Glide: {
      time_ += seconds;
      float rest = time_ >= duration_ ? 0 : 1 - static_cast<float>(time_ / duration_);
      // Slows down towards the target: after half the time only an eighth of the way is left. A
      // duration of 0 arrives at the first step.
      position_ = to_ + (from_ - to_) * rest * rest * rest;
      velocity_ = (to_ - from_) * 3 * rest * rest / static_cast<float>(std::max(duration_, 1e-3));
      if (rest == 0) mode_ = Mode::Rest;
      break;
    }
  }
  // The step that comes to rest returns false too, although it may have changed the position.
  return mode_ != Mode::Rest;
}

}  // namespace engine
