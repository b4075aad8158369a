#pragma once
#include "game/component/g_list_item_renderer.h"

namespace game {

// Any list of values, objects or records as items for rows, which get back what was put in.
template <class T>
std::vector<Value> toItems(const List<T>& items) {
  std::vector<Value> values;
  values.reserve(items.size());
  for (const T& item : items)
    if constexpr (std::is_constructible_v<Value, const T&>)
      values.emplace_back(item);
    else
      values.push_back(Value::box(item));
  return values;
}

// The list of all views. It always has its items' collection, so that new items are simply handed over:
//   ranks_ = addList<RankRow>({40, 120, 600, 420}, {.gap = 6});
//   ranks_->setItems(panel.ranks);
class GList : public ListView {
 public:
  GList(float width, float height, const ListLook& look = {});
  template <class Renderer>
  static Ref<GList> of(float width, float height, const ListLook& look = {}) {
    auto list = make<GList>(width, height, look);
    list->template setItemRenderer<Renderer>();
    return list;
  }

  // Any list of values, objects or records; rows get back what was put in.
  template <class T>
  void setItems(const List<T>& items) {
    setValues(toItems(items));
  }
  void reset();  // for new items: nothing selected, back at the start

  // Brings the first item whose field has the value into view:
  //   GList::scrollToIndex(ranks_, &RankData::playerName, player.name);
  template <class T, class Field, class V>
  static void scrollToIndex(GList* list, Field T::*field, const V& value) {
    list->scrollToFirst([&](const Value& item) { return item.as<T>() && item.as<T>()->*field == value; });
  }
  // By name, for items that are tables or models.
  static void scrollToIndex(GList* list, std::string_view fieldName, const Value& value);

 private:
  void setValues(std::vector<Value> values);
  void scrollToFirst(const std::function<bool(const Value&)>& fits);
};

template <class Renderer>
GList* Parts::addList(const Rect& at, const ListLook& look) {
  return put(at, GList::of<Renderer>(at.width, at.height, look));
}

}  // namespace game
