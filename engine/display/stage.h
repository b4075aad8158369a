#pragma once
#include "engine/display/container.h"
#include "engine/display/touch.h"

namespace engine {

// The root of the display tree. Its size is in stage points; the view port tells which device pixels it
// covers.
class Stage : public Container {
 public:
  Stage();
  float stageWidth() const { return size_.x; }
  float stageHeight() const { return size_.y; }
  // Raises RESIZE if the size changes. A listener may set another size, which raises no further event.
  void setStageSize(float width, float height);
  void resize(float width, float height);  // always raises RESIZE, because the window has changed
  float width() const override { return size_.x; }
  float height() const override { return size_.y; }

  bool needsFrame() const { return needsFrame_; }
  void requestFrame() { needsFrame_ = true; }
  void drawFrame(Painter& painter);
  Signal<> beforeFrame;  // emitted before each frame, for last changes to it

  // Input in stage points. Several changes within one turn are sent as one event for each target.
  void touch(int id, TouchPhase phase, Point point);
  void flushTouches();
  void cancelTouches();
  // Makes `taker` the only receiver of this finger's touches. The former target receives Cancelled.
  void takeTouch(int id, DisplayObject* taker);
  // Ends the presses on a part and everything inside it: they receive Cancelled, and the release is no tap.
  // Call it when the part is about to show another item. The stage does it for parts that are hidden,
  // disabled or removed. Ancestors can still use the finger for scrolling.
  void endPresses(const DisplayObject& part);
  // The same when not the user but an answer has changed what a part shows. In addition, no tap counts there for
  // the time in which nobody sees a change and holds back his finger: it would be meant for what was there before.
  void quieten(const DisplayObject& part);
  static constexpr i64 UNSEEN = 250;  // milliseconds
  // The same for a view in which an answer has selected something else. Parts that are `isHarmless`, such as
  // lists, tabs and check boxes, can still be used: if such a tap got lost, the next one would act on something
  // that the user did not mean.
  void quietenActions(const DisplayObject& view);
  // True if a press on `touched` at this time did not count because quieten() was called for a part of
  // `view`.
  bool isQuiet(const DisplayObject& touched, const DisplayObject& view, i64 time) const;
  bool isTouched(const DisplayObject& part) const;  // true while a finger is on it, and soon after a tap
  // A second tap must not do what the user could not expect at the first. So where he has just tapped, no tap
  // counts for a moment after the tap has sent a request, and after something else has appeared there. Parts
  // that are made for quick taps have `takesQuickTaps`, which holds for everything inside them.
  bool acceptsTap(Point point);
  // How many milliseconds that lasts. The two taps of a double tap are never further apart, and nobody reacts
  // sooner to what has just appeared.
  static constexpr i64 QUIET = 400;
  void wheel(Point point, Point steps);
  const std::vector<Touch>& touches() const { return touches_; }

  DisplayObject* hitTest(Point local) override;  // returns the stage where there is no other object
  Rect contentBounds(const Matrix& matrix) const override { return matrix.bounds({0, 0, size_.x, size_.y}); }

 private:
  friend class Container;
  int countTap(const Touch& touch);
  void passOn(const DisplayObject& leaving);
  DisplayObject* targetOf(const Touch& touch);
  void lose(Touch& touch, const DisplayObject& part);
  void endPresses(const DisplayObject& part, bool onlyActions);
  void quieten(const DisplayObject& part, bool onlyActions);
  static void spend(Touch& touch);
  void endLostPresses();

  void watchTappedPlace();
  DisplayObject* listenerAt(Point point);

  // The last press, to detect double taps: a finger's Touch no longer exists when it returns.
  struct Press {
    int finger = -1, count = 0;
    i64 time = 0;
    Point at;
  };
  Press lastPress_;
  // The last tap that has counted, and what the user has seen there since.
  struct TappedPlace {
    Point at;
    i64 time;
    Weak<DisplayObject> listener;
    Text caption;
    i64 quietUntil = 0;
  };
  std::optional<TappedPlace> tapped_;
  struct QuietPart {
    Weak<const DisplayObject> part;
    bool onlyActions;
    i64 until;
    bool holds(const DisplayObject* touched, i64 time) const;
  };
  std::vector<QuietPart> quietParts_;
  Point size_{1280, 720};
  bool needsFrame_ = true, isResizing_ = false;
  std::vector<Touch> touches_;
  std::vector<Touch> pending_;
};

}  // namespace engine
