#pragma once
#include "engine/display/container.h"
#include "engine/display/touch.h"

namespace engine {

// The root of everything that is drawn and touched. Its size is in stage points; the view port says which
// device pixels show it.
class Stage : public Container {
 public:
  Stage();
  float stageWidth() const { return size_.x; }
  float stageHeight() const { return size_.y; }
  // Raises RESIZE when the size changes. A listener may set another one, which raises nothing more.
  void setStageSize(float width, float height);
  void resize(float width, float height);  // always raises it: the window has changed
  float width() const override { return size_.x; }
  float height() const override { return size_.y; }

  bool needsFrame() const { return needsFrame_; }
  void requestFrame() { needsFrame_ = true; }
  void drawFrame(Painter& painter);
  Signal<> beforeFrame;  // the last moment to change what the next frame shows

  // Input in stage points. Several changes of one turn reach listeners as one event for each target.
  void touch(int id, TouchPhase phase, Point point);
  void flushTouches();
  void cancelTouches();
  // From now on the finger works for this object alone: what it touched so far hears that it was cancelled.
  void takeTouch(int id, DisplayObject* taker);
  // A press belongs to what the finger came down on. Whoever gives the part to another item calls this; the
  // stage itself does it for what is hidden, disabled or taken away. The part and all that lies in it hear
  // Cancelled, and the lift will be no tap; what the part lies in can still scroll by the finger.
  void endPresses(const DisplayObject& part);
  bool isPressed(const DisplayObject& part) const;  // a finger is down on it or on something in it
  void wheel(Point point, Point steps);
  const std::vector<Touch>& touches() const { return touches_; }

  DisplayObject* hitTest(Point local) override;  // the stage itself where nothing else lies
  Rect contentBounds(const Matrix& matrix) const override { return matrix.bounds({0, 0, size_.x, size_.y}); }

 private:
  friend class Container;
  void passOn(const DisplayObject& leaving);
  DisplayObject* targetOf(const Touch& touch);
  void lose(Touch& touch, const DisplayObject& part);
  void endLostPresses();

  Point size_{1280, 720};
  bool needsFrame_ = true, isResizing_ = false;
  std::vector<Touch> touches_;
  std::vector<Touch> pending_;
};

}  // namespace engine
