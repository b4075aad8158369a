#pragma once
#include "engine/display/touch.h"
#include "game/component/group.h"

namespace game {

// Slots at equal steps that the player puts in order by dragging: a line-up, the members of a team. The one
// under the finger changes places with a neighbour when it has come halfway to it.
//   lineUp_ = put({40, 80}, make<DragOrder>(Point{0, 111}));
//   for (int i = 0; i < 5; ++i) lineUp_->addSlot(make<HeroSlot>());
//   lineUp_->canMove = [](DisplayObject* slot) { return static_cast<HeroSlot*>(slot)->hasHero(); };
//   lineUp_->reordered.add(this, &TeamWindow::save);  // reads lineUp_->slots<HeroSlot>()
class DragOrder final : public Group {
 public:
  explicit DragOrder(Point step);  // from one slot to the next: down or across
  template <class Slot>
  Slot* addSlot(const Ref<Slot>& slot) {
    slots_.push_back(slot.get());
    return put(placeOf(count() - 1), slot);
  }
  template <class Slot>
  List<Slot*> slots() const {  // in their present order
    List<Slot*> all;
    for (DisplayObject* slot : slots_) all.push_back(static_cast<Slot*>(slot));
    return all;
  }
  void move(int from, int to);  // those between close up; calls nobody
  void setLocked(bool isLocked);
  bool isHeld() const { return touch_ >= 0; }  // a finger is on a slot

  std::function<bool(DisplayObject*)> canMove;  // the others are neither dragged nor passed
  Signal<> reordered;                           // the finger has left a slot at another place
  Signal<float> released;                       // at any place: how far it had been carried at most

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
  int from_ = 0, at_ = 0;  // positions of the slot under the finger
  Point grip_;
  float farthest_ = 0;
  bool isCarrying_ = false, isTaking_ = false, isLocked_ = false;
};

}  // namespace game
