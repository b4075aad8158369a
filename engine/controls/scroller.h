#pragma once
#include "engine/controls/button.h"
#include "engine/controls/scroll_axis.h"

namespace engine {

inline constexpr EventType<> SCROLL{"scroll"};             // the scroll position changed
inline constexpr Name SCROLL_BAR_THUMB{"scrollBarThumb"};  // style name of the button that a scroll bar is

// Auto: when there is more than fits. On: always, bar included.
enum class ScrollPolicy : u8 { Auto, On, Off };
enum class ScrollBarMode : u8 {
  None,
  Fixed,  // always there, beside the content
  Float,  // over the content while it moves
  Right   // always there, outside the right edge
};

// Holds what is scrolled; moved and clipped by its scroller.
class ViewPort : public Control {
 public:
  Ref<DisplayObject> removeChild(DisplayObject* child, bool dispose = false) override;
  Rect contentBounds(const Matrix& matrix) const override { return Container::contentBounds(matrix); }

 protected:
  void childResized(Control* child) override;
  void render(Painter& painter, const DrawState& state) override;
};

// Moves content larger than itself, by finger, mouse and wheel. A finger belongs to the innermost scroller
// that can follow its direction; whatever it touched before hears that the touch was cancelled.
class Scroller : public Control {
 public:
  Scroller();

  void setHorizontalScrollPolicy(ScrollPolicy policy) { assign(policies_[0], policy, INVALID_SIZE); }
  void setVerticalScrollPolicy(ScrollPolicy policy) { assign(policies_[1], policy, INVALID_SIZE); }
  ScrollPolicy horizontalScrollPolicy() const { return policies_[0]; }
  ScrollPolicy verticalScrollPolicy() const { return policies_[1]; }
  void setScrollBarDisplayMode(ScrollBarMode mode) { assign(barMode_, mode, INVALID_SIZE); }
  ScrollBarMode scrollBarDisplayMode() const { return barMode_; }
  void setElasticEdges(bool elastic) { axes_[0].elastic = axes_[1].elastic = elastic; }
  bool snapToPages = false;  // comes to rest on multiples of its own size

  // Reading settles what is due, so that new content counts at once.
  float horizontalScrollPosition() { return axis(0).position(); }
  float verticalScrollPosition() { return axis(1).position(); }
  float maxHorizontalScrollPosition() { return axis(0).max(); }
  float maxVerticalScrollPosition() { return axis(1).max(); }
  void setHorizontalScrollPosition(float x) { scrollToPosition(x, axis(1).position()); }
  void setVerticalScrollPosition(float y) { scrollToPosition(axis(0).position(), y); }
  int horizontalPageIndex() { return pageIndex(0); }
  int verticalPageIndex() { return pageIndex(1); }
  void scrollToPosition(float x, float y, double seconds = 0);
  void scrollToPageIndex(int horizontal, int vertical, double seconds = 0);

  bool isScrolling() const { return dragging_ || listening_; }
  void stopScrolling();
  // Something inside the view port took another size or left.
  virtual void contentResized(DisplayObject*) { invalidate(INVALID_SIZE); }

 protected:
  ViewPort& viewPort() const { return *content_; }
  // Lays the content out for a view of this size (infinite where it is still open) and tells how large it is.
  virtual Point arrange(Point view) = 0;
  virtual void showContent() {}  // another part of the content came into view
  // The content turned out to be of another size; what is in view keeps its place when it moved by this much.
  void correctContent(Point size, Point shift);
  void rewind();  // to the start, before the content is known
  Rect viewArea() const { return {axes_[0].position(), axes_[1].position(), view_.x, view_.y}; }

  Point measure() override;
  void layout() override;
  void onRemovedFromStage() override;

 private:
  // 0 is across the screen, 1 is down.
  ScrollAxis& axis(int index);
  int pageIndex(int index);
  float viewLength(int index) const { return index == 0 ? view_.x : view_.y; }
  bool follows(int index) const;
  bool outerFollows(int index) const;
  float barWidth() const;
  void moved();
  void roll();
  void onFrame(double seconds);
  void onTouch(TouchEvent& event);
  void begin(const Touch& touch);
  void follow(const Touch& touch);
  void take(int touch);
  void letGo();
  void onWheel(WheelEvent& event);
  void layoutBar(int index);
  void fadeBars();

  Ref<ViewPort> content_;
  ScrollAxis axes_[2];
  ScrollPolicy policies_[2] = {ScrollPolicy::Auto, ScrollPolicy::Auto};
  ScrollBarMode barMode_ = ScrollBarMode::Float;
  Ref<Button> bars_[2];
  Point view_, size_;  // of the window on the content, of the content

  int touch_ = -1;  // the finger that is followed
  bool dragging_ = false, taking_ = false, listening_ = false;
  int startPages_[2] = {0, 0};
  struct Sample {
    Point at;
    i64 time = 0;
  };
  std::array<Sample, 8> samples_;  // where the finger was lately, the newest first
};

// Any children in a clipped view; they keep their own places.
//   auto* scroller = add<ScrollContainer>();
//   scroller->setSize(324, 150), scroller->add<Label>(message);
class ScrollContainer : public Scroller {
 public:
  // What is added goes into the view port, and the children are those in it.
  DisplayObject* addChildAt(const Ref<DisplayObject>& child, int index) override;
  Ref<DisplayObject> removeChild(DisplayObject* child, bool dispose = false) override;
  void removeChildren(bool dispose = false) { viewPort().removeChildren(dispose); }
  int numChildren() const { return viewPort().numChildren(); }
  DisplayObject* childAt(int index) const { return viewPort().childAt(index); }
  int getChildIndex(const DisplayObject* child) const { return viewPort().getChildIndex(child); }

 protected:
  Point arrange(Point view) override;
};

}  // namespace engine
