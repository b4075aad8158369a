/*
 * Adds taps, repeated calls and drag and drop to display objects through their touch events. The
 * first two attach a listener on behalf of an owner. A drag instead puts a Carrier on the stage,
 * which takes over the finger, reports to the objects below it and removes itself when the touch
 * ends.
 */
#include "engine/controls/touch_tools.h"

#include "engine/controls/button.h"
#include "engine/core/user_input.h"
#include "engine/display/stage.h"

namespace engine {

constexpr float STRAY = 15;  // points that a finger may move while pressing

// Probes the point and four neighbours STRAY away in the object's own coordinates, so a finger
// slightly beside the object still counts.
static bool isOn(const Touch& touch, DisplayObject* object) {
  constexpr Point AROUND[] = {{0, 0}, {STRAY, 0}, {-STRAY, 0}, {0, STRAY}, {0, -STRAY}};
  const Point at = touch.location(object);
  return std::ranges::any_of(AROUND, [&](Point way) {
    return object->hitTest({at.x + way.x, at.y + way.y}) != nullptr;
  });
}

void detail::whenTapped(DisplayObject* target, Owner* owner, std::function<void()> call) {
  target->addEventListener(TOUCH, owner, [=](TouchEvent& event) {
    const Touch* touch = event.getTouch(target, TouchPhase::Ended);
    if (!touch || !isOn(*touch, target)) return;
    // Walks up from the touched object; a button inside the target handles its own tap, so the
    // call is skipped.
    for (DisplayObject* part = touch->target.get(); part != target; part = part->parent())
      if (dynamic_cast<Button*>(part)) return;
    call();
  });
}

void detail::repeatWhileHeld(DisplayObject* target, Owner* owner, i64 delay, i64 interval,
                             std::function<void()> call) {
  // Shared by the touch listener and the timers. A touch of -1 means that no finger is holding.
  struct Hold {
    Weak<DisplayObject> target;
    std::function<void()> call;
    int touch = -1;
    TimerId timer = 0;
    void end() {
      clearTimer(timer);
      touch = -1;
    }
    void repeat() {
      // Stops the timer by itself once the target is gone or no longer shown.
      if (!target || !target->isShown()) return end();
      const UserInput input;  // the finger is still down
      call();
    }
  };
  target->takesQuickTaps = true;
  auto hold = std::make_shared<Hold>(Hold{target, std::move(call)});
  target->addEventListener(TOUCH, owner, [=](TouchEvent& event) {
    const Touch* began = event.getTouch(hold->target.get(), TouchPhase::Began);
    if (began && hold->touch < 0) {
      hold->touch = began->id;
      // timer holds first the delay and then the interval, so end() clears whichever is running.
      hold->timer = setTimeout(owner, delay,
                               [=] { hold->timer = setInterval(owner, interval, [=] { hold->repeat(); }); });
    }
    for (const Touch& touch : event.touches) {
      if (touch.id != hold->touch) continue;
      // Leaving the enlarged area ends the hold for good; coming back does not resume it, as that
      // takes a new Began.
      Rect area = hold->target->contentBounds({}).grown(STRAY);
      if (touch.phase == TouchPhase::Ended || touch.phase == TouchPhase::Cancelled ||
          !area.contains(touch.location(hold->target.get())))
        hold->end();
    }
  });
}

namespace {

// Displays what is dragged, above everything else, and receives the finger's touches.
class Carrier final : public Container {
 public:
  Carrier(DisplayObject* source, int touch, Value data)
      : source_(source), touch_(touch), data_(std::move(data)) {
    addEventListener(TOUCH, this, &Carrier::onTouch);
  }
  DisplayObject* hitTest(Point) override { return nullptr; }  // touches must find the object below
  void follow(Point global) {
    setPosition(global.x, global.y);
    Ref<DisplayObject> target = stage()->hitTest(global);  // a listener may remove the object
    if (target == over_.get()) return;
    if (over_) send(over_.get(), DRAG_LEAVE, global);
    // Updated before DRAG_ENTER is sent, so over_ already names the new object while listeners
    // run.
    over_ = target;
    send(target, DRAG_ENTER, global);
  }

 private:
  // Returns what the listeners made of accepted. For DRAG_END it carries the outcome of the drop
  // to the source.
  bool send(DisplayObject* to, Name type, Point global, bool accepted = false) {
    DragEvent event(type, data_, global);
    event.accepted = accepted;
    to->dispatchEvent(event);
    return event.accepted;
  }
  void onTouch(TouchEvent& event) {
    Ref<Carrier> self(this);
    for (const Touch& touch : event.touches) {
      if (touch.id != touch_) continue;
      if (touch.phase == TouchPhase::Moved) follow(touch.global());
      if (touch.phase != TouchPhase::Ended && touch.phase != TouchPhase::Cancelled) continue;
      Ref<DisplayObject> over = over_.get();
      // The picture leaves the stage before DROP and DRAG_END are sent; self keeps the carrier
      // alive meanwhile. A cancelled touch sends no DROP, and the source receives DRAG_END with
      // accepted false.
      removeFromParent(true);
      bool accepted = touch.phase == TouchPhase::Ended && over && send(over, DROP, touch.global());
      if (Ref<DisplayObject> source = source_.get()) send(source, DRAG_END, touch.global(), accepted);
      return;
    }
  }
  Weak<DisplayObject> source_, over_;
  int touch_;
  Value data_;
};

}  // namespace

void startDrag(DisplayObject* source, const Touch& touch, Value data, Ref<DisplayObject> picture) {
  Stage* stage = source->stage();
  if (!stage) return;
  auto carrier = make<Carrier>(source, touch.id, std::move(data));
  carrier->addChild(picture);
  stage->addChild(carrier);
  // Read before takeTouch() passes the touch to the carrier. The carrier must already be on the
  // stage, because follow() searches it for the object below and sends the first DRAG_ENTER.
  Point at = touch.global();
  stage->takeTouch(touch.id, carrier);
  carrier->follow(at);
}

}  // namespace engine
