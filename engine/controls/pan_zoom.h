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

  void setView(Point size);
  void moveTo(float x, float y);
  void zoomTo(float scale, Point fixed);  // the point of the parent that keeps what lies under it
  Signal<> moved;                         // the picture's place or scale has changed

 private:
  struct Finger {
    int id;
    Point at;
  };
  void place(float scale, Point at);
  void onWheel(WheelEvent& event);
  Weak<Container> picture_;
  Point size_, view_;
  float least_, most_;
  std::vector<Finger> fingers_;  // two at most
  Point start_;                  // where the first came down
  bool hasMoved_ = false;
};

}  // namespace engine
