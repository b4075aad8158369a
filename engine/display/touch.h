#pragma once
#include "engine/display/display_object.h"

namespace engine {

enum class TouchPhase : u8 { Hover, Began, Moved, Stationary, Ended, Cancelled };

struct Touch {
  int id = 0;  // 0 is the mouse
  TouchPhase phase = TouchPhase::Began;
  float globalX = 0, globalY = 0;  // stage points
  float previousGlobalX = 0, previousGlobalY = 0;
  i64 time = 0;
  int tapCount = 0;
  Weak<DisplayObject> target;  // what lay under the finger when it came down, or who took it since then
  Weak<DisplayObject> origin;  // what lay under the finger when it came down
  bool isNews = false;         // the target has not heard of this phase yet
  bool isSpent = false;        // its press has ended before the finger lifts, which will be no tap of anybody
  Point global() const { return {globalX, globalY}; }
  Point location(const DisplayObject* space) const { return space->globalToLocal(global()); }
};

// Bubbles from the touched object to the stage.
struct TouchEvent : Event {
  TouchEvent(const std::vector<Touch>& touches) : Event(TOUCH, true), touches(touches) {}
  const std::vector<Touch>& touches;
  // The first touch of this phase on the object or anything inside it.
  const Touch* getTouch(const DisplayObject* object, TouchPhase phase) const;
  const Touch* getTouch(const DisplayObject* object) const;
};

// The mouse wheel or two fingers on a touch pad. Bubbles from the object under the pointer; whoever scrolls
// stops it, unless it is at its end and leaves the rest to an outer one.
struct WheelEvent : Event {
  WheelEvent(Point global, Point steps) : Event("wheel", true), global(global), steps(steps) {}
  Point global;  // stage points
  Point steps;   // notches, fractions included; positive to the right and downwards
};
inline constexpr EventType<WheelEvent> WHEEL{"wheel"};

}  // namespace engine
