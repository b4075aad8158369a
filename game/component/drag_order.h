#pragma once
#include "engine/display/touch.h"
#include "framework/core/model/convert.h"
#include "game/component/group.h"

namespace game {

// Slots at equal distances that the player can reorder by dragging, for example a line-up. The dragged slot
// changes places with a neighbour when it has covered half of the distance.
//   lineUp_ = put({40, 80}, make<DragOrder>(Point{0, 111}));
//   for (int i = 0; i < 5; ++i) lineUp_->addSlot(make<HeroSlot>());
//   lineUp_->canMove = [](DisplayObject* slot) { return static_cast<HeroSlot*>(slot)->hasHero(); };
//   lineUp_->reordered.add(this, &TeamWindow::save);  // reads lineUp_->slots<HeroSlot>()
// If answers fill the slots while the player may be ordering them, inOrder() keeps his order.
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
  // The records of an answer in the order in which to fill the slots. The order that the player has dragged
  // stays, for those who are still there, until an answer has the same one or the view closes.
  //   const List<Hero> heroes = lineUp_->inOrder(reply.heroes, &Hero::id);
  template <class T, class Id>
  List<T> inOrder(const List<T>& records, Id T::*id) {
    List<Value> ids;
    for (const T& record : records) ids.push_back(toValue(record.*id));
    List<T> ordered;
    for (std::size_t record : arrange(ids)) ordered.push_back(records[record]);
    return ordered;
  }
  void reset() { isOwn_ = false; }  // the next answer's order counts, because the player has asked for it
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
  List<std::size_t> arrange(const List<Value>& ids);
  void onTouch(TouchEvent& event);
  void begin(const Touch& touch);
  void follow(const Touch& touch);
  void drop();
  void settle(int position);
  void onRemovedFromStage() override;

  const Point step_;
  List<DisplayObject*> slots_;
  std::map<const DisplayObject*, Value> ids_;  // of the records in the slots
  bool isOwn_ = false;                         // the player has dragged the order; no answer has it yet
  int touch_ = -1;
  int from_ = 0, at_ = 0;  // original and current position of the dragged slot
  Point grip_;
  float farthest_ = 0;
  bool isCarrying_ = false, isTaking_ = false, isLocked_ = false;
};

}  // namespace game
