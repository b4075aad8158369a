/*
 * Turns touches, wheel steps and calls into positions on two axes, 0 horizontal and 1 vertical,
 * and places the content at the negative of those positions. A touch runs through begin(),
 * follow() and letGo(), while take() claims the finger once its direction is clear or a fast
 * movement has to stop. After that, roll() subscribes to frames and onFrame() steps the axes until
 * both rest. moved() shows the result on screen, so it has to come after the axes have changed and
 * after dragging_ and listening_ are up to date, because the scroll bars read them.
 */
#include "engine/controls/scroller.h"

#include "engine/core/clock.h"
#include "engine/display/stage.h"
#include "engine/tween/tween.h"

namespace engine {
namespace {

constexpr float DRAG_THRESHOLD = 10;  // points that a finger may move during a tap
constexpr i64 FLICK_TIME = 100;     // milliseconds; earlier movement does not count for the speed of release
constexpr float FLICK_SPEED = 300;  // points per second that turn a page
constexpr float WHEEL_STEP = 80;
constexpr float BAR_MARGIN = 2;
constexpr double PAGE_TIME = 0.35;

float part(Point point, int index) { return index == 0 ? point.x : point.y; }

}  // namespace

void ViewPort::childResized(Control* child) {
  if (auto* scroller = dynamic_cast<Scroller*>(parent())) scroller->contentResized(child);
}

// The scroller is told while the child is still in its place, so an override of contentResized()
// can still examine it there.
Ref<DisplayObject> ViewPort::removeChild(DisplayObject* child, bool dispose) {
  if (auto* scroller = dynamic_cast<Scroller*>(parent())) scroller->contentResized(child);
  return Control::removeChild(child, dispose);
}

// Rounds to whole pixels, because text would otherwise jitter.
void ViewPort::render(Painter& painter, const DrawState& state) {
  // Works on a copy, so the caller's state stays exact. With a pixelScale of 2, a tx of 10.3
  // becomes 20.6, rounds to 21 and is drawn at 10.5.
  DrawState whole = state;
  whole.matrix.tx = std::round(whole.matrix.tx * painter.pixelScale) / painter.pixelScale;
  whole.matrix.ty = std::round(whole.matrix.ty * painter.pixelScale) / painter.pixelScale;
  Control::render(painter, whole);
}

Scroller::Scroller() : content_(make<ViewPort>()) {
  Container::addChildAt(content_, 0);
  addEventListener(TOUCH, this, &Scroller::onTouch);
  addEventListener(WHEEL, this, &Scroller::onWheel);
}

ScrollAxis& Scroller::axis(int index) {
  validate();
  return axes_[index];
}

bool Scroller::follows(int index) const {
  return policies_[index] == ScrollPolicy::On ||
         (policies_[index] == ScrollPolicy::Auto && axes_[index].max() > 0);
}

// Stays 0 until layoutBar() has created the vertical bar, which then requests another layout. A
// fixed bar 6 points wide takes 10 points from the view.
float Scroller::barWidth() const {
  return barMode_ == ScrollBarMode::Fixed && bars_[1] ? bars_[1]->width() + 2 * BAR_MARGIN : 0;
}

Point Scroller::measure() {
  Point size = arrange({hasOwnWidth() ? width() : maxWidth(), hasOwnHeight() ? height() : maxHeight()});
  return {size.x + barWidth(), size.y};
}

void Scroller::layout() {
  // The view has to be known first, since viewLength() reads it for the ranges.
  view_ = {width() - barWidth(), height()};
  size_ = arrange(view_);
  for (int i : {0, 1}) axes_[i].setRange(viewLength(i), part(size_, i));
  moved();
}

void Scroller::moved() {
  showContent();
  Point at{axes_[0].position(), axes_[1].position()};
  bool scrolled = content_->x() != -at.x || content_->y() != -at.y;
  content_->setPosition(-at.x, -at.y);
  content_->setClip(viewArea());
  for (int i : {0, 1}) layoutBar(i);
  if (scrolled) dispatchEventWith(SCROLL);
}

void Scroller::correctContent(Point size, Point shift) {
  size_ = size;
  for (int i : {0, 1}) {
    // Shifting comes before the new range, so that the range meets a position that already belongs
    // to the corrected content.
    axes_[i].shift(part(shift, i));
    axes_[i].setRange(viewLength(i), part(size, i));
  }
}

void Scroller::rewind() {
  for (ScrollAxis& axis : axes_) axis.jump(0);
  invalidate(INVALID_SIZE);
}

void Scroller::scrollToPosition(float x, float y, double seconds) {
  validate();
  for (int i : {0, 1}) {
    // Without a stage roll() does not listen for frames, so a glide would not advance; the
    // position is set at once instead.
    if (seconds > 0 && stage())
      axes_[i].glide(part({x, y}, i), seconds);
    else
      axes_[i].jump(part({x, y}, i));
  }
  // Must precede moved(), because layoutBar() shows a floating bar only if isScrolling() is
  // already true.
  roll();
  moved();
}

int Scroller::pageIndex(int index) {
  // axis() validates, so the maximum and the view are read after it. The last page may be partial:
  // with a view of 100 and a maximum of 250, position 250 gives page 3, while 240 gives page 2.
  // Subtracting 0.01 keeps a ratio such as 2.003 from counting as an extra page.
  float at = axis(index).goal(), max = axes_[index].max(), view = viewLength(index);
  if (view <= 0) return 0;
  return static_cast<int>(at >= max - 0.5f ? std::ceil(max / view - 0.01f) : std::round(at / view));
}

void Scroller::scrollToPageIndex(int horizontal, int vertical, double seconds) {
  validate();
  scrollToPosition(static_cast<float>(horizontal) * view_.x, static_cast<float>(vertical) * view_.y, seconds);
}

void Scroller::stopScrolling() {
  for (ScrollAxis& axis : axes_) axis.stop();
  // Further events of this finger are ignored until a new touch begins.
  touch_ = -1;
  dragging_ = false;
  roll();
}

void Scroller::onRemovedFromStage() {
  stopScrolling();
  // jump() stays within the ends, so content that was stretched returns at once instead of waiting
  // for frames.
  for (ScrollAxis& axis : axes_) axis.jump(axis.position());
  roll();
  invalidate(INVALID_SIZE);
}

// Listens for frames only while the content moves by itself.
void Scroller::roll() {
  // Can be called after any change of state, since it acts only if the need for frames differs
  // from listening_.
  bool moves = stage() && !dragging_ && (axes_[0].isMoving() || axes_[1].isMoving());
  if (moves == listening_) return;
  listening_ = moves;
  if (moves)
    frameSignal().add(this, &Scroller::onFrame);
  else
    frameSignal().remove(this, &Scroller::onFrame);
}

void Scroller::onFrame(double seconds) {
  Ref<Scroller> self(this);  // a listener may release the scroller
  for (ScrollAxis& axis : axes_) axis.step(seconds);
  roll();
  moved();
  // Checked after moved(), because a SCROLL listener may have started another movement, during
  // which the bars stay visible.
  if (!listening_) fadeBars();
}

void Scroller::onTouch(TouchEvent& event) {
  // taking_ is set while take() hands the touch over, so an event raised in between cannot end the
  // drag that is just starting.
  if (taking_ || !isEnabled() || !stage()) return;
  if (touch_ < 0) {
    if (const Touch* touch = event.getTouch(this, TouchPhase::Began)) begin(*touch);
    return;
  }
  for (const Touch& touch : event.touches) {
    if (touch.id != touch_) continue;
    if (touch.phase == TouchPhase::Moved) follow(touch);
    if (touch.phase == TouchPhase::Ended || touch.phase == TouchPhase::Cancelled) letGo();
    return;
  }
}

void Scroller::begin(const Touch& touch) {
  // An inner scroller may have taken the touch already.
  for (const Touch& now : stage()->touches())
    if (now.id == touch.id && now.target.get() != touch.target.get()) return;
  invalidate(INVALID_SIZE);  // the content may have changed without notice
  validate();
  touch_ = touch.id;
  // Every sample holds the starting point, so follow() measures the whole way from there until the
  // drag begins.
  samples_.fill({touch.location(this), Clock::millis()});
  // A touch that stops a fast movement is no tap on the object under the finger.
  constexpr float ROLLING = 60;
  if (axes_[0].speed() > ROLLING || axes_[1].speed() > ROLLING) take(touch.id);
}

void Scroller::take(int touch) {
  dragging_ = true;
  for (int i : {0, 1}) {
    // Read before grab(), because during a glide goal() is the page being headed for, not the one
    // passing by.
    startPages_[i] = pageIndex(i);
    axes_[i].grab();
  }
  roll();
  taking_ = true;
  stage()->takeTouch(touch, this);
  taking_ = false;
}

void Scroller::follow(const Touch& touch) {
  Point now = touch.location(this), last = samples_[0].at, way{now.x - last.x, now.y - last.y};
  if (!dragging_) {
    // Decides whether the finger's way along one axis is clear enough to start a drag. For a way
    // of (12, 20) the horizontal axis leads if no outer scroller follows vertically, as 12 exceeds
    // half of 20. If one does, 12 would have to reach 20, and the touch is left to it.
    auto leads = [&](int i) {
      float own = std::abs(part(way, i)), other = std::abs(part(way, 1 - i));
      if (!follows(i) || own <= DRAG_THRESHOLD) return false;
      const ScrollAxis& axis = axes_[i];
      // A finger moving towards negative values raises the position, so the end that matters then
      // is max().
      bool atEnd = part(way, i) < 0 ? axis.position() >= axis.max() : axis.position() <= 0;
      if (atEnd && outerFollows(i)) return false;  // an outer scroller follows the finger instead
      return own >= (outerFollows(1 - i) ? other : other / 2);
    };
    if (!leads(0) && !leads(1)) return;
    // A minimum for the content's scale, in its own points.
    float wandered = DRAG_THRESHOLD / std::hypot(way.x, way.y);
    // The drag starts where the finger crossed the threshold, so the content does not leap by that
    // distance. For a way of (30, 40), 50 points long, the start lies (6, 8) along it and (24, 32)
    // remains to be dragged.
    Point start{last.x + way.x * wandered, last.y + way.y * wandered};
    samples_.fill({start, samples_[0].time});
    take(touch.id);
    if (!dragging_) return;  // a listener has ended the drag
    way = {now.x - start.x, now.y - start.y};
  }
  for (int i : {0, 1})
    if (follows(i)) axes_[i].drag(-part(way, i));
  // Makes room at the front and drops the oldest sample. Moving backward is needed because the
  // ranges overlap.
  std::move_backward(samples_.begin(), samples_.end() - 1, samples_.end());
  samples_[0] = {now, Clock::millis()};
  moved();
}

void Scroller::letGo() {
  touch_ = -1;
  // A touch that never became a drag ends here and leaves the axes alone.
  if (!std::exchange(dragging_, false)) return;
  i64 now = Clock::millis();
  const Sample& newest = samples_[0];
  // Ends up as the oldest sample within FLICK_TIME. If it is 110 ms old at most by 20, say 90 ms
  // before now, and the newest is 10 ms before now, 40 points between them give 500 points per
  // second. A finger that rested longer leaves only the newest sample, and the speed is 0.
  const Sample* first = &newest;
  for (const Sample& sample : samples_)
    if (now - sample.time <= FLICK_TIME) first = &sample;
  float seconds = static_cast<float>(newest.time - first->time) / 1000;
  for (int i : {0, 1}) {
    float speed = seconds > 0 ? (part(first->at, i) - part(newest.at, i)) / seconds : 0, view = viewLength(i);
    if (!follows(i)) speed = 0;
    if (!snapToPages || view <= 0) {
      axes_[i].release(speed);
      continue;
    }
    // With a view of 300, a drag from page 1 to position 390 rounds to page 1, and a flick forward
    // makes it 2. At 480 it already rounds to 2, so the flick adds nothing. The clamp allows one
    // page per drag.
    int page = static_cast<int>(std::round(axes_[i].position() / view));
    if (std::abs(speed) > FLICK_SPEED && page == startPages_[i]) page += speed > 0 ? 1 : -1;
    page = std::clamp(page, startPages_[i] - 1, startPages_[i] + 1);
    axes_[i].glide(static_cast<float>(page) * view, PAGE_TIME);
  }
  roll();
  // If nothing is left to move, no frame will come to fade the bars.
  if (!listening_) fadeBars();
}

bool Scroller::outerFollows(int index) const {
  for (const DisplayObject* at = parent(); at; at = at->parent())
    if (auto* outer = dynamic_cast<const Scroller*>(at); outer && outer->follows(index)) return true;
  return false;
}

void Scroller::onWheel(WheelEvent& event) {
  if (dragging_ || !isEnabled()) return;
  validate();
  for (int i : {0, 1}) {
    float steps = part(event.steps, i);
    // A horizontal strip scrolls with the vertical wheel.
    if (i == 0 && steps == 0 && !follows(1) && !outerFollows(1)) steps = event.steps.y;
    ScrollAxis& axis = axes_[i];
    // Tested against the goal, so a wheel step beyond the end is not stopped here and can reach an
    // outer scroller.
    bool atEnd = steps > 0 ? axis.goal() >= axis.max() : axis.goal() <= 0;
    if (steps == 0 || !follows(i) || atEnd) continue;
    float length = snapToPages ? std::copysign(viewLength(i), steps) : steps * WHEEL_STEP;
    // Starting from the goal lets quick steps add up: two steps from 0 lead to 160, even if the
    // first glide is still running.
    axis.glide(axis.goal() + length, snapToPages ? PAGE_TIME : 0.15);
    event.stopPropagation();
  }
  roll();
}

void Scroller::layoutBar(int i) {
  bool wanted = barMode_ != ScrollBarMode::None && follows(i) && axes_[i].max() > 0;
  Ref<Button>& bar = bars_[i];
  if (!bar) {
    if (!wanted && barMode_ != ScrollBarMode::Fixed) return;  // a fixed bar always keeps its space
    bar = make<Button>();
    bar->styleNames.add(SCROLL_BAR_THUMB);
    bar->setTouchable(false);
    // Container's version is called explicitly, because ScrollContainer's override would put the
    // bar into the scrolled content.
    Container::addChildAt(bar, ON_TOP);
    bar->validate();
    // Keeps the styled height as the lower limit, since setHeight() below replaces the height with
    // the thumb's length.
    bar->setMinHeight(bar->height());
    if (barMode_ == ScrollBarMode::Float && policies_[i] != ScrollPolicy::On) bar->setAlpha(0);
    if (barMode_ == ScrollBarMode::Fixed) invalidate(INVALID_SIZE);
  }
  bar->setVisible(wanted);
  if (!wanted) return;
  const ScrollAxis& axis = axes_[i];
  float view = viewLength(i), content = std::max(part(size_, i), view);
  // The thumb shrinks while the content is stretched beyond its ends.
  float beyond = std::max({0.f, -axis.position(), axis.position() - axis.max()});
  // With a view of 200 and content of 800 the thumb is 50 long, and halfway through a maximum of
  // 600 it stands at 75. The lower limit is capped at the view, as std::clamp needs ordered
  // bounds.
  float length = std::clamp(view * view / std::max(content, 1.f), std::min(bar->minHeight(), view), view);
  length = std::max(length - beyond, std::min(length, bar->width()));
  float share = axis.max() > 0 ? std::clamp(axis.position() / axis.max(), 0.f, 1.f) : 0;
  float along = (view - length) * share;
  bar->setHeight(length);
  if (i == 0) {
    // The same upright button serves both axes; turned by a quarter, its length runs to the right
    // and its width upwards from its position.
    bar->setRotation(-static_cast<float>(M_PI) / 2);
    bar->setPosition(along, height() - BAR_MARGIN);
  } else {
    bool outside = barMode_ == ScrollBarMode::Right;
    bar->setPosition(width() + (outside ? BAR_MARGIN : -bar->width() - BAR_MARGIN), along);
  }
  if (barMode_ == ScrollBarMode::Float && isScrolling() && bar->alpha() < 1) {
    // A fade still under way would otherwise lower the alpha again.
    killTweensOf(bar);
    bar->setAlpha(1);
  }
}

void Scroller::fadeBars() {
  for (int i : {0, 1})
    if (bars_[i] && barMode_ == ScrollBarMode::Float && policies_[i] != ScrollPolicy::On)
      tween(bars_[i], 0.3).alpha(0).delay(0.3);
}

DisplayObject* ScrollContainer::addChildAt(const Ref<DisplayObject>& child, int index) {
  invalidate(INVALID_SIZE);
  return viewPort().addChildAt(child, index);
}

Ref<DisplayObject> ScrollContainer::removeChild(DisplayObject* child, bool dispose) {
  return viewPort().removeChild(child, dispose);
}

Point ScrollContainer::arrange(Point) {
  // Children need their final sizes before their bounds are read. Right and bottom edges count, so
  // a child at x 20 that is 100 wide needs 120.
  validateChildren(viewPort());
  Point size;
  for (const auto& child : viewPort().children()) {
    if (!child->visible()) continue;
    Rect bounds = child->contentBounds(child->matrix());
    size = {std::max(size.x, bounds.right()), std::max(size.y, bounds.bottom())};
  }
  return size;
}

}  // namespace engine
