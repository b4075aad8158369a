#pragma once
#include "engine/core/signal.h"
#include "engine/display/container.h"
#include "engine/display/touch.h"

namespace engine {

// Moves a picture that is larger than its view with one finger, and zooms it with two fingers or the mouse
// wheel. The picture always covers the view if it is large enough. The object that receives the picture's
// touches passes them on:
//   if (panZoom->follow(event) == PanZoom::Phase::Resting) openCity(event);
class PanZoom : public Object {
 public:
  // `size` is the picture's size at scale 1, `view` is in the coordinates of the picture's parent.
  PanZoom(Container* picture, Point size, Point view, float least, float most);

  // Ended: a finger that has moved the picture was lifted.
  enum class Phase : u8 { Resting, Dragging, Zooming, Ended };
  Phase follow(const TouchEvent& event);

  float tremble = 10;   // stage points that a finger may move during a tap
  bool glides = false;  // the picture continues to move when it is released in motion

  void setView(Point size);
  void moveTo(float x, float y);
  void zoomTo(float scale, Point fixed);  // keeps the part of the picture at this point of the parent
  Signal<> moved;                         // emitted when position or scale have changed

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
  Point speed_;  // in points for each millisecond
  Point way_;    // distance since lastTime_
  i64 lastTime_ = 0;
  Point start_;  // where the first finger went down
  bool hasMoved_ = false;
};

}  // namespace engine
