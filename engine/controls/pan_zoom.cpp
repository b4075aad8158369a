/*
 * Turns touches and wheel steps into the position and scale of a picture. Each call of follow()
 * compares the fingers with those of the call before, in the coordinates of the picture's parent,
 * and drags or zooms by the difference. Dragging also measures a speed, with which a released
 * picture can glide on from frame to frame until it is slow or halted. All these movements pass
 * through place(), which applies the limits and emits moved.
 */
#include "engine/controls/pan_zoom.h"

#include "engine/core/clock.h"
#include "engine/core/loop.h"

namespace engine {
namespace {

constexpr float GLIDE_TIME = 280;  // milliseconds in which the speed falls to a third
constexpr float LEAST_SPEED = 0.02f, MOST_SPEED = 5;
constexpr i64 REST = 80;  // milliseconds without movement after which releasing does not start a glide
constexpr float WHEEL_STEP = 1.1f;  // zoom factor of each notch

Point middle(Point a, Point b) { return {(a.x + b.x) / 2, (a.y + b.y) / 2}; }
float distance(Point a, Point b) { return std::hypot(a.x - b.x, a.y - b.y); }

}  // namespace

PanZoom::PanZoom(Container* picture, Point size, Point view, float least, float most)
    : picture_(picture), size_(size), view_(view), least_(least), most_(most) {
  picture->addEventListener(WHEEL, this, &PanZoom::onWheel);
}

void PanZoom::setView(Point size) {
  view_ = size;
  // Setting the same position again fits it to the limits of the new view.
  if (picture_) moveTo(picture_->x(), picture_->y());
}

void PanZoom::moveTo(float x, float y) {
  halt();
  if (picture_) place(picture_->scaleX(), {x, y});
}

void PanZoom::zoomTo(float scale, Point fixed) {
  if (!picture_) return;
  scale = std::clamp(scale, least_, most_);
  float factor = scale / picture_->scaleX();
  // The distance from the fixed point grows with the scale: with the picture at 20, the fixed
  // point at 100 and a factor of 2, it goes to 100 - 80 * 2 = -60.
  place(scale, {fixed.x + (picture_->x() - fixed.x) * factor, fixed.y + (picture_->y() - fixed.y) * factor});
}

// Callers check picture_ first, as it is weak and may be gone.
void PanZoom::place(float scale, Point at) {
  auto within = [scale](float at, float size, float view) {
    float room = view - size * scale;
    // With a view of 300, a size of 500 and scale 1, room is -200 and the position stays within
    // -200 to 0. At scale 0.5, room is 50 and the picture is centred at 25.
    return room < 0 ? std::clamp(at, room, 0.f) : room / 2;
  };
  at = {within(at.x, size_.x, view_.x), within(at.y, size_.y, view_.y)};
  if (scale == picture_->scaleX() && at == Point{picture_->x(), picture_->y()}) return;
  picture_->setScale(scale);
  picture_->setPosition(at.x, at.y);
  moved();
}

PanZoom::Phase PanZoom::follow(const TouchEvent& event) {
  if (!picture_ || !picture_->parent()) return Phase::Resting;
  Fingers fingers{};
  bool hasEnded = false;
  for (const Touch& touch : event.touches) {
    if (!touch.target || !touch.target->isInside(picture_.get())) continue;
    if (touch.phase == TouchPhase::Ended || touch.phase == TouchPhase::Cancelled)
      hasEnded = true;
    else if (touch.phase != TouchPhase::Hover && fingers.count < 2)
      fingers[fingers.count++] = {touch.id, picture_->parent()->globalToLocal(touch.global())};
    if (touch.phase == TouchPhase::Began && fingers.count == 1) {
      halt();
      start_ = touch.global();
      hasMoved_ = false;
    }
    if (touch.phase == TouchPhase::Moved && distance(touch.global(), start_) >= tremble) hasMoved_ = true;
  }
  // The same event may arrive several times, once for each object under the fingers. The picture does not
  // move when the number of fingers changes.
  const Fingers before = std::exchange(fingers_, fingers);
  // A finger that has just joined has no earlier position, so movement is only measured between
  // equal sets of fingers.
  const bool sameFingers =
      before.count == fingers.count && before[0].id == fingers[0].id && before[1].id == fingers[1].id;
  if (fingers.count == 0) {
    if (!hasEnded || !hasMoved_) return Phase::Resting;
    // Lifting two fingers at once starts no glide. If the same event arrives again, `before` is
    // empty, so Ended is returned without a second letGo().
    if (before.count == 1) letGo();
    return Phase::Ended;
  }
  if (fingers.count == 2) {
    hasMoved_ = true;
    if (!sameFingers) return Phase::Zooming;
    Point from = middle(before[0].at, before[1].at), to = middle(fingers[0].at, fingers[1].at);
    moveTo(picture_->x() + to.x - from.x, picture_->y() + to.y - from.y);
    float apart = distance(before[0].at, before[1].at);
    // Zooms around the new middle, to which the picture has already moved. Fingers that were 100
    // apart and are now 150 apart scale it by 1.5; the check avoids dividing by almost nothing.
    if (apart > 1) zoomTo(picture_->scaleX() * distance(fingers[0].at, fingers[1].at) / apart, to);
    return Phase::Zooming;
  }
  if (!hasMoved_) {
    if (sameFingers) fingers_ = before;  // the movement so far counts when it becomes a drag
    return Phase::Resting;
  }
  if (sameFingers) drag({fingers[0].at.x - before[0].at.x, fingers[0].at.y - before[0].at.y});
  return Phase::Dragging;
}

void PanZoom::drag(Point by) {
  place(picture_->scaleX(), {picture_->x() + by.x, picture_->y() + by.y});
  way_ = {way_.x + by.x, way_.y + by.y};
  const auto passed = static_cast<float>(Clock::millis() - lastTime_);
  // Within the same millisecond way_ keeps adding up, and the next call with a later time turns it
  // into speed.
  if (passed <= 0) return;
  auto smoothed = [=](float speed, float way) {
    return std::clamp(0.4f * speed + 0.6f * way / passed, -MOST_SPEED, MOST_SPEED);
  };
  speed_ = {smoothed(speed_.x, way_.x), smoothed(speed_.y, way_.y)};
  way_ = {};
  lastTime_ = Clock::millis();
}

void PanZoom::letGo() {
  // lastTime_ is still the time of the last measured drag, so a finger that paused before lifting
  // leaves the picture where it is.
  if (!glides || Clock::millis() - lastTime_ > REST) return;
  lastTime_ = Clock::millis();
  frameSignal().add(this, &PanZoom::glide);
}

void PanZoom::glide() {
  if (!picture_ || std::hypot(speed_.x, speed_.y) < LEAST_SPEED) return halt();
  const auto passed = static_cast<float>(Clock::millis() - std::exchange(lastTime_, Clock::millis()));
  // Adds up the fading speed over the whole frame, so the path hardly depends on the frame rate.
  // After 280 ms a speed of 1 has moved the picture by 177 points.
  const float left = std::exp(-passed / GLIDE_TIME), reach = GLIDE_TIME * (1 - left);
  place(picture_->scaleX(), {picture_->x() + speed_.x * reach, picture_->y() + speed_.y * reach});
  speed_ = {speed_.x * left, speed_.y * left};
}

void PanZoom::halt() {
  frameSignal().remove(this, &PanZoom::glide);
  speed_ = way_ = {};
  lastTime_ = Clock::millis();
}

void PanZoom::onWheel(WheelEvent& event) {
  if (!picture_ || !picture_->parent() || event.steps.y == 0) return;
  event.stopPropagation();
  // Negative steps enlarge: -2 gives a factor of 1.21.
  zoomTo(picture_->scaleX() * std::pow(WHEEL_STEP, -event.steps.y),
         picture_->parent()->globalToLocal(event.global));
}

}  // namespace engine
