#pragma once
#include "engine/core/clock.h"
#include "engine/display/container.h"
#include "engine/display/touch.h"

namespace engine {

// Keeps every touch from what lies beneath it, wherever that is; those in the opening fall through.
//   layer->add<TouchLock>()->opening = button->bounds(layer);
class TouchLock : public DisplayObject {
 public:
  std::optional<Rect> opening;
  Rect contentBounds(const Matrix&) const override { return {}; }
  DisplayObject* hitTest(Point local) override {
    return visible() && touchable() && !(opening && opening->contains(local)) ? this : nullptr;
  }

 protected:
  void render(Painter&, const DrawState&) override {}
};

namespace detail {
void whenTapped(DisplayObject* target, Owner* owner, std::function<void()> call);
void repeatWhileHeld(DisplayObject* target, Owner* owner, i64 delay, i64 interval,
                     std::function<void()> call);
}  // namespace detail
// For what is tapped as a whole and is no button. Whatever lies in it counts, except its buttons, which keep
// their taps. So the listener belongs on the card, not on the card's picture: what lies over a picture takes
// the touches.
//   whenTapped(card, this, &Altar::start);
template <class O, class F>
void whenTapped(DisplayObject* target, O* owner, F call) {
  detail::whenTapped(target, owner, ownedCallable<void>(owner, std::move(call)));
}
// Calls again and again while a finger stays on the object: first after the delay and one interval, in
// milliseconds.
//   repeatWhileHeld(feedButton, this, &DrillGround::useBook);
template <class O, class F>
void repeatWhileHeld(DisplayObject* target, O* owner, F call, i64 delay = 500, i64 interval = 100) {
  detail::repeatWhileHeld(target, owner, delay, interval, ownedCallable<void>(owner, std::move(call)));
}

// What a finger carries. Bubbles from the object under it.
struct DragEvent : Event {
  DragEvent(Name type, Value data, Point global) : Event(type, true, std::move(data)), global(global) {}
  Point global;           // stage points
  bool accepted = false;  // a DROP listener takes what is carried
};
inline constexpr EventType<DragEvent> DRAG_ENTER{"dragEnter"};
inline constexpr EventType<DragEvent> DRAG_LEAVE{"dragLeave"};
inline constexpr EventType<DragEvent> DROP{"drop"};
inline constexpr EventType<DragEvent> DRAG_END{"dragEnd"};  // at the source; accepted tells how it went

// Lets a finger that is down carry the picture, above everything, until it lets go. The source hears the end.
//   startDrag(slot, touch, hero, make<Image>(hero->icon));
void startDrag(DisplayObject* source, const Touch& touch, Value data, Ref<DisplayObject> picture);

}  // namespace engine
