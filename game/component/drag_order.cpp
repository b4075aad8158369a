/*
 * Lets the player reorder a line of slots by dragging. begin() remembers the pressed slot,
 * follow() carries it along step_ and swaps it with the neighbours it passes, and drop() settles
 * it and emits the signals. arrange() takes a new list of ids and returns, for each position, the
 * index of the record to show there, so that the player's own order survives an update. touch_ is
 * negative while no finger is followed.
 */
#include "game/component/drag_order.h"

#include <numeric>

#include "engine/display/stage.h"
#include "engine/tween/tween.h"

namespace game {

DragOrder::DragOrder(Point step) : step_(step) { addEventListener(TOUCH, this, &DragOrder::onTouch); }

Rect DragOrder::placeOf(int position) const { return {step_.x * position, step_.y * position}; }

bool DragOrder::isMovable(int position) const {
  if (position < 0 || position >= count()) return false;
  return !canMove || canMove(slots_[position]);
}

List<std::size_t> DragOrder::arrange(const List<Value>& ids) {
  List<std::size_t> order(ids.size());
  std::iota(order.begin(), order.end(), 0);
  if (isOwn_ && !isLocked_) {
    auto next = order.begin();
    for (DisplayObject* slot : slots_) {
      // Slots showing B, A, C and new ids A, B, C give the order 1, 0, 2. Searching from next on
      // uses each record once; records without a slot follow in their given order.
      const auto record = std::find_if(next, order.end(), [&](auto each) { return ids[each] == ids_[slot]; });
      if (record != order.end()) std::rotate(next++, record, record + 1);
    }
  }
  isOwn_ = !std::ranges::is_sorted(order);
  for (std::size_t position = 0; position < slots_.size(); ++position) {
    DisplayObject* slot = slots_[position];
    const Value id = position < order.size() ? ids[order[position]] : Value();
    // Only where the record changes do a drag and presses end, since they would otherwise act on a
    // different record.
    if (std::exchange(ids_[slot], id) == id) continue;
    if (static_cast<int>(position) == at_) drop();
    if (stage()) stage()->endPresses(*slot);
  }
  return order;
}

void DragOrder::settle(int position) {
  Rect place = placeOf(position);
  tween(slots_[position], 0.12).x(place.x).y(place.y);
}

void DragOrder::setLocked(bool isLocked) {
  isLocked_ = isLocked;
  if (isLocked) drop();
}

void DragOrder::onRemovedFromStage() {
  Group::onRemovedFromStage();
  drop();
  reset();
}

void DragOrder::onTouch(TouchEvent& event) {
  if (isTaking_ || isLocked_) return;
  if (touch_ < 0) {
    if (const Touch* touch = event.getTouch(this, TouchPhase::Began)) begin(*touch);
    return;
  }
  auto touch = std::ranges::find(event.touches, touch_, &Touch::id);
  if (touch == event.touches.end()) return;
  if (touch->phase == TouchPhase::Moved) {
    event.stopPropagation();  // keeps a surrounding scroller from taking the touch
    follow(*touch);
  } else if (touch->phase == TouchPhase::Ended || touch->phase == TouchPhase::Cancelled) {
    drop();
  }
}

void DragOrder::begin(const Touch& touch) {
  auto slot = std::ranges::find_if(slots_, [&](DisplayObject* one) { return touch.target->isInside(one); });
  int position = static_cast<int>(slot - slots_.begin());
  // A touch beside the slots yields the end position, which is rejected here.
  if (!isMovable(position)) return;
  touch_ = touch.id;
  from_ = at_ = position;
  grip_ = touch.location(this);
  farthest_ = 0;
}

void DragOrder::follow(const Touch& touch) {
  constexpr float TAP = 8;  // shorter movements are taps on the content of the slot
  Point finger = touch.location(this);
  float length = std::hypot(step_.x, step_.y);
  // The finger's path projected on the direction of step_: with a step of (100, 0), vertical
  // movement counts nothing.
  float moved = ((finger.x - grip_.x) * step_.x + (finger.y - grip_.y) * step_.y) / length;
  farthest_ = std::max(farthest_, std::abs(moved));
  DisplayObject* slot = slots_[at_];
  if (!isCarrying_) {
    if (std::abs(moved) < TAP) return;
    isCarrying_ = isTaking_ = true;
    // onTouch() ignores events that arrive during this call; a cancellation among them would drop
    // the slot at once.
    stage()->takeTouch(touch_, this);
    isTaking_ = false;
    setChildIndex(slot, numChildren() - 1);
    slot->setAlpha(0.7f);
  }
  // The slot may overhang either end by 0.4 of a step, which still rounds to a valid position.
  float along =
      std::clamp(static_cast<float>(from_) + moved / length, -0.4f, static_cast<float>(count()) - 0.6f);
  slot->setPosition(step_.x * along, step_.y * along);
  int wanted = static_cast<int>(std::lround(along));
  while (at_ != wanted) {
    int next = at_ + (wanted > at_ ? 1 : -1);
    // Going one neighbour at a time lets a fixed slot block the way: dragged from 0 towards 3 with
    // 2 fixed, the slot stays at 1.
    if (!isMovable(next)) break;
    std::swap(slots_[at_], slots_[next]);
    isOwn_ = true;
    settle(std::exchange(at_, next));
  }
}

void DragOrder::drop() {
  touch_ = -1;
  // A mere tap ends here, without signals.
  if (!std::exchange(isCarrying_, false)) return;
  slots_[at_]->setAlpha(1);
  settle(at_);
  if (at_ != from_) reordered();
  released(farthest_);
}

}  // namespace game
