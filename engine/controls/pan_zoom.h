#pragma once
#include "engine/core/signal.h"
#include "engine/display/container.h"
#include "engine/display/touch.h"

namespace engine {

// Moves a picture larger than its view with one finger and zooms it with two, or with the mouse wheel. What
// can cover the view always does. Whoever hears the picture's touches passes them on:
//   if (panZoom->follow(event) == PanZoom::Phase::Resting) openCity(event);
class PanZoom : public Object {
 public:
  // The picture's size is its own, at scale 1; the view's is in points of the picture's parent.
  PanZoom(Container* picture, Point size, Point view, float least, float most);

  enum class Phase : u8 { Resting, Dragging, Zooming, Ended };  // Ended: a finger let go that had moved it
  Phase follow(const TouchEvent& event);

  float tremble = 10;   // stage points in which a finger still taps
  bool glides = false;  // a picture that is let go in motion runs out, until it is touched or moved

  void setView(Point size);
  void moveTo(float x, float y);
  void zoomTo(float scale, Point fixed);  // the point of the parent that keeps what lies under it
  Signal<> moved;                         // the picture's place or scale has changed

 private:
  struct Finger {
    int id;
    Point at;
  };
  struct Fingers : std::array<Finger, 2> {
    std::size_t count = 0;
  };
  void drag(Point by);
  void letGo();
  void glide();
  void halt();
  void place(float scale, Point at);
  void onWheel(WheelEvent& event);
  Weak<Container> picture_;
  Point size_, view_;
  float least_, most_;
  Fingers fingers_{};
  Point speed_;  // points in a millisecond
  Point way_;    // since lastTime_
  i64 lastTime_ = 0;
  Point start_;  // where the first came down
  bool hasMoved_ = false;
};

}  // namespace engine
