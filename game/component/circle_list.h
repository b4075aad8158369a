#pragma once
#include "game/component/g_list.h"

namespace game {

// Slots in a ring, as on the wheels of fortune. It stands around its own middle.
//   wheel_ = put({400, 300}, CircleList::of<PrizeRow>());
//   wheel_->setItems(panel.prizes);
//   tween(wheel_, 3).to<&CircleList::selectedPosition, &CircleList::setSelectedPosition>(24.f);
// One that stands lights its selected slot. One that turns brings it to the top, under the arrow.
class CircleList : public Container {
 public:
  template <class Renderer>
  static Ref<CircleList> of(bool turns = false) {
    return make<CircleList>([]() -> Ref<ListItemRenderer> { return make<Renderer>(); }, turns);
  }
  CircleList(std::function<Ref<ListItemRenderer>()> renderer, bool turns);

  template <class T>
  void setItems(const List<T>& items) {
    setData(toItems(items));
  }
  void setData(std::vector<Value> items);
  // Counts on beyond the last slot and below the first: a wheel that has gone round twice is at 2 * slots.
  i32 selectedIndex() const { return selectedIndex_; }
  void setSelectedIndex(i32 index);
  float selectedPosition() const { return position_; }  // how far it has turned, in slots
  void setSelectedPosition(float position);
  void setBackground(Ref<DisplayObject> picture, float width, float height);  // its size is the ring's

 private:
  void place();
  void select(i32 index);
  const std::function<Ref<ListItemRenderer>()> renderer_;
  const bool turns_;
  List<ListItemRenderer*> slots_;
  Ref<DisplayObject> background_;
  float size_ = 0;  // of the background
  float position_ = 0;
  i32 selectedIndex_ = 0;
};

}  // namespace game
