#include "engine/controls/pan_zoom.h"

namespace engine {
namespace {

constexpr float kTremble = 10;      // stage points in which a finger still taps
constexpr float kWheelStep = 1.1f;  // times for each notch

Point middle(Point a, Point b) { return {(a.x + b.x) / 2, (a.y + b.y) / 2}; }
float distance(Point a, Point b) { return std::hypot(a.x - b.x, a.y - b.y); }

}  // namespace

PanZoom::PanZoom(Container* picture, Point size, Point view, float least, float most)
    : picture_(picture), size_(size), view_(view), least_(least), most_(most) {
  picture->addEventListener(WHEEL, this, &PanZoom::onWheel);
}

void PanZoom::setView(Point size) {
  view_ = size;
  if (picture_) moveTo(picture_->x(), picture_->y());
}

void PanZoom::moveTo(float x, float y) {
  if (picture_) place(picture_->scaleX(), {x, y});
}

void PanZoom::zoomTo(float scale, Point fixed) {
  if (!picture_) return;
  scale = std::clamp(scale, least_, most_);
  float factor = scale / picture_->scaleX();
  place(scale, {fixed.x + (picture_->x() - fixed.x) * factor, fixed.y + (picture_->y() - fixed.y) * factor});
}

void PanZoom::place(float scale, Point at) {
  auto within = [scale](float at, float size, float view) {
    float room = view - size * scale;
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
  std::vector<Finger> fingers;
  bool letGo = false;
  for (const Touch& touch : event.touches) {
    if (!touch.target || !touch.target->isInside(picture_.get())) continue;
    if (touch.phase == TouchPhase::Ended || touch.phase == TouchPhase::Cancelled)
      letGo = true;
    else if (touch.phase != TouchPhase::Hover && fingers.size() < 2)
      fingers.push_back({touch.id, picture_->parent()->globalToLocal(touch.global())});
    if (touch.phase == TouchPhase::Began && fingers.size() == 1) start_ = touch.global(), hasMoved_ = false;
    if (touch.phase == TouchPhase::Moved && distance(touch.global(), start_) > kTremble) hasMoved_ = true;
  }
  // The same change may come several times, once for each object under the fingers. When a finger comes or
  // goes, the picture stays.
  std::vector<Finger> before = std::exchange(fingers_, fingers);
  bool sameFingers = std::equal(before.begin(), before.end(), fingers.begin(), fingers.end(),
                                [](const Finger& a, const Finger& b) { return a.id == b.id; });
  if (fingers.empty()) return letGo && hasMoved_ ? Phase::Ended : Phase::Resting;
  if (fingers.size() == 2) {
    hasMoved_ = true;
    if (!sameFingers) return Phase::Zooming;
    Point from = middle(before[0].at, before[1].at), to = middle(fingers[0].at, fingers[1].at);
    moveTo(picture_->x() + to.x - from.x, picture_->y() + to.y - from.y);
    float apart = distance(before[0].at, before[1].at);
    if (apart > 1) zoomTo(picture_->scaleX() * distance(fingers[0].at, fingers[1].at) / apart, to);
    return Phase::Zooming;
  }
  if (!hasMoved_) {
    if (sameFingers) fingers_ = before;  // the way so far counts once it is a drag
    return Phase::Resting;
  }
  if (sameFingers)
    moveTo(picture_->x() + fingers[0].at.x - before[0].at.x,
           picture_->y() + fingers[0].at.y - before[0].at.y);
  return Phase::Dragging;
}

void PanZoom::onWheel(WheelEvent& event) {
  if (!picture_ || !picture_->parent() || event.steps.y == 0) return;
  event.stopPropagation();
  zoomTo(picture_->scaleX() * std::pow(kWheelStep, -event.steps.y),
         picture_->parent()->globalToLocal(event.global));
}

}  // namespace engine
