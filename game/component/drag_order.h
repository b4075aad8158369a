#pragma once
#include "engine/display/touch.h"
#include "game/component/group.h"

namespace game {

// Slots at equal distances that the player can reorder by dragging, for example a line-up. The dragged slot
// changes places with a neighbour when it has covered half of the distance.
//   lineUp_ = put({40, 80}, make<DragOrder>(Point{0, 111}));
//   for (int i = 0; i < 5; ++i) lineUp_->addSlot(make<HeroSlot>());
//   lineUp_->canMove = [](DisplayObject* slot) { return static_cast<HeroSlot*>(slot)->hasHero(); };
//   lineUp_->reordered.add(this, &TeamWindow::save);  // reads lineUp_->slots<HeroSlot>()
class DragOrder final : public Group {
 public:
  explicit DragOrder(Point step);  // the distance between two slots, downwards or to the right
  template <class Slot>
  Slot* addSlot(const Ref<Slot>& slot) {
    slots_.push_back(slot.get());
    return put(placeOf(count() - 1), slot);
  }
  template <class Slot>
  List<Slot*> slots() const {  // in their current order
    List<Slot*> all;
    for (DisplayObject* slot : slots_) all.push_back(static_cast<Slot*>(slot));
    return all;
  }
  void move(int from, int to);  // moves the slots in between; emits no signal
  void setLocked(bool isLocked);
  bool isHeld() const { return touch_ >= 0; }  // true while a finger is down on a slot

  // Slots for which it returns false cannot be dragged or displaced.
  std::function<bool(DisplayObject*)> canMove;
  Signal<> reordered;      // a slot was dropped at another position
  Signal<float> released;  // a slot was released; tells the largest distance it was dragged

 private:
  int count() const { return static_cast<int>(slots_.size()); }
  Rect placeOf(int position) const;
  bool isMovable(int position) const;
  void onTouch(TouchEvent& event);
  void begin(const Touch& touch);
  void follow(const Touch& touch);
  void drop();
  void settle(int position);
  void onRemovedFromStage() override;

  const Point step_;
  List<DisplayObject*> slots_;
  int touch_ = -1;
  int from_ = 0, at_ = 0;  // original and current position of the dragged slot
  Point grip_;
  float farthest_ = 0;
  bool isCarrying_ = false, isTaking_ = false, isLocked_ = false;
};

}  // namespace game
