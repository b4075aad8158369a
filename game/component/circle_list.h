#pragma once
#include "game/component/g_list.h"

namespace game {

// Items arranged in a circle, for example on a wheel of fortune. Its position is the centre.
//   wheel_ = put({400, 300}, CircleList::of<PrizeRow>());
//   wheel_->setItems(panel.prizes);
//   tween(wheel_, 3).to<&CircleList::selectedPosition, &CircleList::setSelectedPosition>(24.f);
// A circle that does not rotate highlights the selected item; a rotating one turns it to the top.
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
  // May exceed the number of items or be negative: after two full turns the index is 2 * slots.
  i32 selectedIndex() const { return selectedIndex_; }
  void setSelectedIndex(i32 index);
  float selectedPosition() const { return position_; }  // rotation, in items
  void setSelectedPosition(float position);
  // The ring has the size of the background.
  void setBackground(Ref<DisplayObject> picture, float width, float height);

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
