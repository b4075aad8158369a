#pragma once
#include "engine/controls/button.h"
#include "engine/controls/scroll_axis.h"

namespace engine {

inline constexpr EventType<> SCROLL{"scroll"};             // the scroll position changed
inline constexpr Name SCROLL_BAR_THUMB{"scrollBarThumb"};  // style name of the scroll bar's thumb

// Auto: if the content is larger than the view. On: always, including the scroll bar.
enum class ScrollPolicy : u8 { Auto, On, Off };
enum class ScrollBarMode : u8 {
  None,
  Fixed,  // always visible, beside the content
  Float,  // over the content while it moves
  Right   // always visible, outside the right edge
};

// The container of the scrolled content, moved and clipped by its scroller.
class ViewPort : public Control {
 public:
  Ref<DisplayObject> removeChild(DisplayObject* child, bool dispose = false) override;
  Rect contentBounds(const Matrix& matrix) const override { return Container::contentBounds(matrix); }

 protected:
  void childResized(Control* child) override;
  void render(Painter& painter, const DrawState& state) override;
};

// Scrolls content that is larger than itself by finger, mouse and wheel. The innermost scroller that can move
// in the finger's direction takes the touch, and the object that was touched before receives Cancelled.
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
  bool snapToPages = false;  // stops at multiples of its own size

  // Validates first, so that new content is taken into account.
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
  // Called when an object in the view port has changed its size or was removed.
  virtual void contentResized(DisplayObject*) { invalidate(INVALID_SIZE); }

 protected:
  ViewPort& viewPort() const { return *content_; }
  // Arranges the content for a view of this size (infinite if unknown) and returns its size.
  virtual Point arrange(Point view) = 0;
  virtual void showContent() {}  // called when another part of the content is visible
  // Corrects the size of the content. The visible part keeps its position by moving this far.
  void correctContent(Point size, Point shift);
  void rewind();  // scrolls to the start before the new content is known
  Rect viewArea() const { return {axes_[0].position(), axes_[1].position(), view_.x, view_.y}; }

  Point measure() override;
  void layout() override;
  void onRemovedFromStage() override;

 private:
  // 0: horizontal, 1: vertical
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
  Point view_, size_;  // size of the visible area, size of the content

  int touch_ = -1;  // the finger that scrolls
  bool dragging_ = false, taking_ = false, listening_ = false;
  int startPages_[2] = {0, 0};
  struct Sample {
    Point at;
    i64 time = 0;
  };
  std::array<Sample, 8> samples_;  // recent positions of the finger, newest first
};

// Scrolls any children, which keep their own positions.
//   auto* scroller = add<ScrollContainer>();
//   scroller->setSize(324, 150), scroller->add<Label>(message);
class ScrollContainer : public Scroller {
 public:
  // Children are added to the view port.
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
