#include "engine/display/stage.h"

#include "engine/core/clock.h"
#include "engine/core/errors.h"
#include "engine/core/scratch_list.h"

namespace engine {

const Touch* TouchEvent::getTouch(const DisplayObject* object, TouchPhase phase) const {
  for (const Touch& touch : touches)
    if (touch.phase == phase && touch.target && touch.target->isInside(object)) return &touch;
  return nullptr;
}
const Touch* TouchEvent::getTouch(const DisplayObject* object) const {
  for (const Touch& touch : touches)
    if (touch.target && touch.target->isInside(object)) return &touch;
  return nullptr;
}
namespace {

// Where the mouse or a finger came down last. The finger is no longer among the touches when it comes again.
struct Tap {
  int finger = -1, count = 0;
  i64 time = 0;
  Point at;
} lastTap;

int countTap(const Touch& touch) {
  constexpr i64 DOUBLE_TAP_TIME = 300;
  constexpr float DOUBLE_TAP_DISTANCE = 25;
  const bool again =
      touch.id == lastTap.finger && touch.time - lastTap.time < DOUBLE_TAP_TIME &&
      std::hypot(touch.globalX - lastTap.at.x, touch.globalY - lastTap.at.y) < DOUBLE_TAP_DISTANCE;
  lastTap = {touch.id, again ? lastTap.count + 1 : 1, touch.time, touch.global()};
  return lastTap.count;
}

}  // namespace

Stage::Stage() {
  stage_ = this;
  lastTap = {};
}

void Stage::setStageSize(float width, float height) {
  if (size_ != Point{width, height}) resize(width, height);
}
void Stage::resize(float width, float height) {
  size_ = {width, height};
  requestFrame();
  if (std::exchange(isResizing_, true)) return;
  guarded([&] { dispatchEventWith(RESIZE); });
  isResizing_ = false;
}

void Stage::drawFrame(Painter& painter) {
  beforeFrame();
  needsFrame_ = false;  // what changes while drawing shows in the next frame
  ++painter.frame;
  draw(painter, {}, 1);
}

DisplayObject* Stage::hitTest(Point local) {
  DisplayObject* hit = Container::hitTest(local);
  return hit ? hit : this;
}

void Stage::touch(int id, TouchPhase phase, Point point) {
  // Moves between two turns add up; a phase never hides another.
  if (phase == TouchPhase::Moved || phase == TouchPhase::Hover)
    for (auto at = pending_.rbegin(); at != pending_.rend(); ++at)
      if (at->id == id) {
        if (at->phase != phase) break;
        at->globalX = point.x;
        at->globalY = point.y;
        return;
      }
  Touch touch{.id = id, .phase = phase, .globalX = point.x, .globalY = point.y, .time = Clock::millis()};
  pending_.push_back(std::move(touch));
}

void Stage::flushTouches() {
  while (!pending_.empty()) {
    // One round: the next change of each finger.
    ScratchList<Touch> round;
    for (auto at = pending_.begin(); at != pending_.end();) {
      bool seen =
          std::any_of(round.begin(), round.end(), [&](const Touch& touch) { return touch.id == at->id; });
      if (seen) {
        ++at;
        continue;
      }
      round.push_back(std::move(*at));
      at = pending_.erase(at);
    }
    ScratchList<Ref<DisplayObject>> targets;
    for (Touch& change : round) {
      auto present =
          std::find_if(touches_.begin(), touches_.end(), [&](const Touch& t) { return t.id == change.id; });
      if (present == touches_.end()) present = touches_.insert(present, change);
      Touch& touch = *present;
      bool starts = change.phase == TouchPhase::Began || change.phase == TouchPhase::Hover;
      if (change.phase == TouchPhase::Began) {
        touch.tapCount = countTap(change);
        touch.time = change.time;
      }
      touch.previousGlobalX = touch.globalX;
      touch.previousGlobalY = touch.globalY;
      touch.globalX = change.globalX;
      touch.globalY = change.globalY;
      touch.phase = change.phase;
      if (starts || !touch.target) touch.target = hitTest(touch.global());
      // A finger whose object left the stage still ends at the stage.
      DisplayObject* target = touch.target && touch.target->stage() ? touch.target.get() : this;
      if (std::find(targets.begin(), targets.end(), target) == targets.end()) targets.emplace_back(target);
    }
    for (auto& target : targets) {
      ScratchList<Touch> now;  // listeners may cancel touches
      now.assign(touches_.begin(), touches_.end());
      TouchEvent event(now);
      guarded([&] { target->dispatchEvent(event); });
    }
    auto isOver = [](const Touch& touch) {
      return touch.phase == TouchPhase::Ended || touch.phase == TouchPhase::Cancelled;
    };
    std::erase_if(touches_, [&](const Touch& touch) { return touch.id != 0 && isOver(touch); });
    for (Touch& touch : touches_) {  // the mouse stays where it is
      touch.phase =
          isOver(touch) || touch.phase == TouchPhase::Hover ? TouchPhase::Hover : TouchPhase::Stationary;
      touch.previousGlobalX = touch.globalX;
      touch.previousGlobalY = touch.globalY;
    }
  }
}

void Stage::wheel(Point point, Point steps) {
  Ref<DisplayObject> target = hitTest(point);
  target->dispatchEvent(WheelEvent(point, steps));
}

void Stage::cancelTouches() {
  for (const Touch& touch : touches_)
    if (touch.phase != TouchPhase::Hover && touch.phase != TouchPhase::Ended)
      this->touch(touch.id, TouchPhase::Cancelled, touch.global());
  flushTouches();
}

void Stage::takeTouch(int id, DisplayObject* taker) {
  for (Touch& touch : touches_) {
    if (touch.id != id) continue;
    Ref<DisplayObject> former = touch.target.get();
    touch.target = taker;
    if (!former || !former->stage()) return;
    std::vector<Touch> taken{touch};
    taken[0].phase = TouchPhase::Cancelled;
    taken[0].target = former;
    former->dispatchEvent(TouchEvent(taken));
    return;
  }
}

}  // namespace engine
