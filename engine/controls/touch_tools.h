#pragma once
#include "engine/core/clock.h"
#include "engine/display/container.h"
#include "engine/display/touch.h"

namespace engine {

// Blocks touches for everything below it, except in the opening.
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
// Calls back when an object that is no button is tapped anywhere, including its children except buttons. Use
// it on a whole card instead of listening on its background image, because objects above an image receive the
// touches.
//   whenTapped(card, this, &Altar::start);
template <class O, class F>
void whenTapped(DisplayObject* target, O* owner, F call) {
  detail::whenTapped(target, owner, ownedCallable<void>(owner, std::move(call)));
}
// Calls back repeatedly while a finger is down on the object: first after delay + interval milliseconds, then
// after each interval.
//   repeatWhileHeld(feedButton, this, &DrillGround::useBook);
template <class O, class F>
void repeatWhileHeld(DisplayObject* target, O* owner, F call, i64 delay = 500, i64 interval = 100) {
  detail::repeatWhileHeld(target, owner, delay, interval, ownedCallable<void>(owner, std::move(call)));
}

// Raised while an object is dragged, on the object under the finger. Bubbles.
struct DragEvent : Event {
  DragEvent(Name type, Value data, Point global) : Event(type, true, std::move(data)), global(global) {}
  Point global;           // in stage points
  bool accepted = false;  // set by a DROP listener that takes what is dropped
};
inline constexpr EventType<DragEvent> DRAG_ENTER{"dragEnter"};
inline constexpr EventType<DragEvent> DRAG_LEAVE{"dragLeave"};
inline constexpr EventType<DragEvent> DROP{"drop"};
inline constexpr EventType<DragEvent> DRAG_END{
    "dragEnd"};  // raised on the source; `accepted` tells the result

// Attaches the picture to a finger that is down, above everything else, until it is lifted. The source
// receives DRAG_END.
//   startDrag(slot, touch, hero, make<Image>(hero->icon));
void startDrag(DisplayObject* source, const Touch& touch, Value data, Ref<DisplayObject> picture);

}  // namespace engine
