#include "engine/display/stage.h"

#include "engine/core/clock.h"
#include "engine/core/errors.h"
#include "engine/core/scratch_list.h"
#include "engine/core/user_input.h"

namespace engine {

const Touch* TouchEvent::getTouch(const DisplayObject* object, TouchPhase phase) const {
  for (const Touch& touch : touches)
    if (touch.phase == phase && touch.target && touch.target->isInside(object)) return &touch;
  return nullptr;
}
// A mouse that only hovers is no touch here. It would hide the finger that taps the same object.
const Touch* TouchEvent::getTouch(const DisplayObject* object) const {
  for (const Touch& touch : touches)
    if (touch.phase != TouchPhase::Hover && touch.target && touch.target->isInside(object)) return &touch;
  return nullptr;
}
namespace {

bool isOver(const Touch& touch) {
  return touch.phase == TouchPhase::Ended || touch.phase == TouchPhase::Cancelled;
}
bool isDown(const Touch& touch) {
  return touch.phase != TouchPhase::Hover && (!isOver(touch) || touch.isNews);
}

bool isTap(const Touch& touch) { return touch.phase == TouchPhase::Ended && !touch.isTaken; }

// The objects with touch listeners from the target up to `part`, both included.
std::vector<Ref<DisplayObject>> listenersBetween(DisplayObject* target, const DisplayObject& part) {
  std::vector<Ref<DisplayObject>> listeners;
  for (DisplayObject* at = target; at != part.parent(); at = at->parent())
    if (at->hasEventListener(TOUCH)) listeners.emplace_back(at);
  return listeners;
}

bool isHarmlessIn(const DisplayObject& view, const DisplayObject* touched) {
  bool isHarmless = false;
  for (; touched && touched != &view; touched = touched->parent()) isHarmless |= touched->isHarmless;
  return touched && isHarmless;
}

// Numbers may count, such as the uses that are left.
bool saysTheSame(std::string_view one, std::string_view other) {
  const auto withoutNumbers = [](std::string_view text) {
    Text words(text);
    std::erase_if(words, [](char letter) { return letter >= '0' && letter <= '9'; });
    return words;
  };
  return one == other || withoutNumbers(one) == withoutNumbers(other);
}

}  // namespace

Stage::Stage() { stage_ = this; }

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
  watchTappedPlace();
  // What a resting mouse points at changes when its wheel scrolls or a window closes.
  const auto mouse = std::ranges::find(touches_, TouchPhase::Hover, &Touch::phase);
  if (mouse != touches_.end() && mouse->target.get() != hitTest(mouse->global())) {
    touch(mouse->id, TouchPhase::Hover, mouse->global());
    flushTouches();
  }
  needsFrame_ = false;  // changes during rendering need another frame
  ++painter.frame;
  draw(painter, {}, 1);
}

int Stage::countTap(const Touch& touch) {
  constexpr i64 DOUBLE_TAP_TIME = 300;
  constexpr float DOUBLE_TAP_DISTANCE = 25;
  const Press& last = lastPress_;
  const bool again = touch.id == last.finger && touch.time - last.time < DOUBLE_TAP_TIME &&
                     std::hypot(touch.globalX - last.at.x, touch.globalY - last.at.y) < DOUBLE_TAP_DISTANCE;
  lastPress_ = {touch.id, again ? last.count + 1 : 1, touch.time, touch.global()};
  return lastPress_.count;
}

DisplayObject* Stage::hitTest(Point local) {
  DisplayObject* hit = Container::hitTest(local);
  return hit ? hit : this;
}

void Stage::touch(int id, TouchPhase phase, Point point) {
  // Consecutive moves of a finger within one turn are combined. Other phases are kept.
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
  endLostPresses();
  while (!pending_.empty()) {
    // Each round handles one change of each finger.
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
    for (Touch& change : round) {
      auto present =
          std::find_if(touches_.begin(), touches_.end(), [&](const Touch& t) { return t.id == change.id; });
      bool starts = change.phase == TouchPhase::Began || change.phase == TouchPhase::Hover;
      // A press may have been cancelled by the system while the finger stayed down. Its release must not
      // count as a tap.
      bool isKnown = present != touches_.end() && present->phase != TouchPhase::Hover;
      if (!starts && !isKnown) continue;
      if (present == touches_.end()) present = touches_.insert(present, change);
      Touch& touch = *present;
      if (change.phase == TouchPhase::Began) {
        touch.tapCount = countTap(change);
        touch.time = change.time;
        touch.isSpent = !acceptsTap(change.global());
        touch.isTaken = false;
      }
      if (change.phase == TouchPhase::Ended && (touch.isSpent || !touch.target))
        change.phase = TouchPhase::Cancelled;
      touch.previousGlobalX = touch.globalX;
      touch.previousGlobalY = touch.globalY;
      touch.globalX = change.globalX;
      touch.globalY = change.globalY;
      touch.phase = change.phase;
      touch.isNews = true;
      if (starts) touch.origin = touch.target = hitTest(touch.global());
      if (isTap(touch)) {
        DisplayObject* listener = listenerAt(touch.global());
        tapped_ = {touch.global(), Clock::millis(), listener, Text(listener->caption())};
      }
    }
    auto isNews = [](const Touch& touch) { return touch.isNews; };
    for (auto next = touches_.begin();
         (next = std::find_if(touches_.begin(), touches_.end(), isNews)) != touches_.end();) {
      Ref<DisplayObject> target = targetOf(*next);
      for (Touch& touch : touches_) touch.isNews &= targetOf(touch) != target;
      ScratchList<Touch> now;  // copied: listeners may cancel touches
      now.assign(touches_.begin(), touches_.end());
      TouchEvent event(now);
      const UserInput input;
      guarded([&] { target->dispatchEvent(event); });
      if (input.hasSent && tapped_ && std::ranges::any_of(now, isTap))
        tapped_->quietUntil = Clock::millis() + QUIET;
      endLostPresses();  // the tap of one finger may have hidden what another one presses
    }
    std::erase_if(touches_, [&](const Touch& touch) { return touch.id != 0 && isOver(touch); });
    // A mouse keeps its position and hovers. The next frame looks for what it points at after a click.
    for (Touch& touch : touches_) {
      if (isOver(touch)) touch.target = {};
      touch.phase =
          isOver(touch) || touch.phase == TouchPhase::Hover ? TouchPhase::Hover : TouchPhase::Stationary;
      touch.previousGlobalX = touch.globalX;
      touch.previousGlobalY = touch.globalY;
    }
  }
}

// If the target has left the stage, what has contained it gets the remaining phases: a scroller that follows
// the finger must hear when it is lifted.
DisplayObject* Stage::targetOf(const Touch& touch) {
  for (const auto* part : {&touch.target, &touch.heir})
    if (*part && (*part)->stage()) return part->get();
  return this;
}

// Ends presses on objects that are hidden, untouchable or removed. An object that is hidden and shown again
// within one turn keeps its press, because views refresh themselves that way.
void Stage::endLostPresses() {
  for (std::size_t i = 0; i < touches_.size(); ++i) {
    if (!isDown(touches_[i])) continue;
    if (!touches_[i].target) {  // it was destroyed
      touches_[i].target = targetOf(touches_[i]);
      spend(touches_[i]);
    }
    Ref<DisplayObject> top = touches_[i].target.get();
    const DisplayObject* lost = nullptr;
    for (const DisplayObject* at = top.get(); at; at = at->parent())
      if (!at->visible() || !at->touchable() || (!at->parent() && at != this)) lost = at;
    if (lost) lose(touches_[i], *lost);
  }
}

void Stage::endPresses(const DisplayObject& part) { endPresses(part, false); }
void Stage::quieten(const DisplayObject& part) { quieten(part, false); }
void Stage::quietenActions(const DisplayObject& view) { quieten(view, true); }

void Stage::quieten(const DisplayObject& part, bool onlyActions) {
  endPresses(part, onlyActions);
  std::erase_if(quietParts_, [](const QuietPart& quiet) { return Clock::millis() >= quiet.until; });
  quietParts_.push_back({&part, onlyActions, Clock::millis() + UNSEEN});
}

bool Stage::QuietPart::holds(const DisplayObject* touched, i64 time) const {
  return time < until && touched->isInside(part.get()) &&
         !(onlyActions && isHarmlessIn(*part.get(), touched));
}

bool Stage::isQuiet(const DisplayObject& touched, const DisplayObject& view, i64 time) const {
  return std::ranges::any_of(quietParts_, [&](const QuietPart& quiet) {
    return quiet.holds(&touched, time) && quiet.part->isInside(&view);
  });
}

void Stage::endPresses(const DisplayObject& part, bool onlyActions) {
  const auto isExcepted = [&](const DisplayObject* touched) {
    return onlyActions && isHarmlessIn(part, touched);
  };
  if (tapped_ && tapped_->listener && tapped_->listener->isInside(&part) &&
      !isExcepted(tapped_->listener.get()))
    tapped_->listener = nullptr;
  for (std::size_t i = 0; i < touches_.size(); ++i) {
    Touch& touch = touches_[i];
    if (!isDown(touch) || !touch.target || isExcepted(touch.target.get())) continue;
    if (touch.target->isInside(&part)) {
      lose(touch, part);
    } else if (touch.origin && touch.origin->isInside(&part) && !part.isInside(touch.target.get())) {
      touch.isSpent = true;
      takeTouch(touch.id, this);  // ends a drag that began on the part
    }
  }
}

DisplayObject* Stage::listenerAt(Point point) {
  DisplayObject* part = hitTest(point);
  while (part->parent() && !part->hasEventListener(TOUCH)) part = part->parent();
  return part;
}

// Runs before each frame and each press, and notices when something else is there.
void Stage::watchTappedPlace() {
  constexpr i64 WATCHED = 3000;  // milliseconds; answers rarely take longer
  if (!tapped_) return;
  if (Clock::millis() - tapped_->time > WATCHED) {
    if (Clock::millis() >= tapped_->quietUntil) tapped_.reset();
    return;
  }
  DisplayObject* listener = listenerAt(tapped_->at);
  if (listener == tapped_->listener.get() && saysTheSame(listener->caption(), tapped_->caption)) return;
  tapped_->listener = listener;
  tapped_->caption = listener->caption();
  tapped_->quietUntil = Clock::millis() + QUIET;
}

bool Stage::acceptsTap(Point point) {
  constexpr float SAME_PLACE = 25;
  watchTappedPlace();
  const bool isTapped = tapped_ && Clock::millis() < tapped_->quietUntil &&
                        std::hypot(point.x - tapped_->at.x, point.y - tapped_->at.y) < SAME_PLACE;
  const DisplayObject* part = hitTest(point);
  if (!isTapped && !isQuiet(*part, *this, Clock::millis())) return true;
  while (part && !part->takesQuickTaps) part = part->parent();
  return part;
}

bool Stage::isTouched(const DisplayObject& part) const {
  const auto isInside = [&](const DisplayObject* touched) { return touched && touched->isInside(&part); };
  if (tapped_ && isInside(tapped_->listener.get())) return true;
  return std::ranges::any_of(
      touches_, [&](const Touch& touch) { return isDown(touch) && isInside(touch.target.get()); });
}

// Called before a part leaves the stage. If it has no listeners, such as an image inside a pressed button,
// its parent becomes the touch target at once. Otherwise it may come back within this turn.
void Stage::passOn(const DisplayObject& leaving) {
  for (Touch& touch : touches_) {
    if (!isDown(touch)) continue;
    const bool holdsTarget = touch.target && touch.target->isInside(&leaving);
    if (holdsTarget || (touch.heir && touch.heir->isInside(&leaving))) touch.heir = leaving.parent();
    if (holdsTarget && listenersBetween(touch.target.get(), leaving).empty()) touch.target = leaving.parent();
  }
}

void Stage::spend(Touch& touch) {
  touch.isSpent = true;
  if (touch.phase == TouchPhase::Ended) touch.phase = TouchPhase::Cancelled;
}

// The parent becomes the touch target. The press counts as ended only if an object with listeners was lost.
void Stage::lose(Touch& touch, const DisplayObject& part) {
  const auto listeners = listenersBetween(touch.target.get(), part);
  ScratchList<Touch> ended;
  ended.push_back(touch);
  ended[0].phase = TouchPhase::Cancelled;
  touch.target = part.parent() ? part.parent() : targetOf(touch);
  if (listeners.empty()) return;
  spend(touch);
  for (const auto& listener : listeners) {
    TouchEvent event(ended);
    event.bubbles = false;
    guarded([&] { listener->dispatchEvent(event); });
  }
}

void Stage::wheel(Point point, Point steps) {
  Ref<DisplayObject> target = hitTest(point);
  const UserInput input;
  WheelEvent event(point, steps);
  target->dispatchEvent(event);
  // What scrolls takes the mouse, as it does a finger, from what moves away below it.
  const auto mouse = std::ranges::find(touches_, TouchPhase::Hover, &Touch::phase);
  if (event.isStopped() && mouse != touches_.end()) takeTouch(mouse->id, this);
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
    touch.isTaken = true;
    if (!former || !former->stage()) return;
    std::vector<Touch> taken{touch};
    taken[0].phase = TouchPhase::Cancelled;
    taken[0].target = former;
    former->dispatchEvent(TouchEvent(taken));
    return;
  }
}

}  // namespace engine
