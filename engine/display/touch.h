#pragma once
#include "engine/display/display_object.h"

namespace engine {

enum class TouchPhase : u8 { Hover, Began, Moved, Stationary, Ended, Cancelled };

struct Touch {
  int id = 0;  // 0 is the mouse
  TouchPhase phase = TouchPhase::Began;
  float globalX = 0, globalY = 0;  // in stage points
  float previousGlobalX = 0, previousGlobalY = 0;
  i64 time = 0;
  int tapCount = 0;
  // The object under the finger when it went down, or the one that has taken the touch since then.
  Weak<DisplayObject> target;
  Weak<DisplayObject> origin;  // the object under the finger when it went down
  Weak<DisplayObject> heir;    // what has contained the target when that left the stage
  bool isNews = false;         // the target has not received this phase yet
  bool isSpent = false;        // lifting the finger is no tap, because the press has ended or never counted
  bool isTaken = false;        // likewise, because somebody follows the finger, for example to scroll
  Point global() const { return {globalX, globalY}; }
  Point location(const DisplayObject* space) const { return space->globalToLocal(global()); }
};

// Bubbles from the touched object to the stage.
struct TouchEvent : Event {
  TouchEvent(const std::vector<Touch>& touches) : Event(TOUCH, true), touches(touches) {}
  const std::vector<Touch>& touches;
  // The first touch in this phase on the object or inside it.
  const Touch* getTouch(const DisplayObject* object, TouchPhase phase) const;
  const Touch* getTouch(const DisplayObject* object) const;
};

// A mouse wheel or a two-finger gesture on a touch pad. Bubbles from the object under the pointer. A scroller
// stops the event unless it is at its end, so that an outer one can scroll.
struct WheelEvent : Event {
  WheelEvent(Point global, Point steps) : Event("wheel", true), global(global), steps(steps) {}
  Point global;  // in stage points
  Point steps;   // in notches, with fractions; positive to the right and downwards
};
inline constexpr EventType<WheelEvent> WHEEL{"wheel"};

}  // namespace engine
