#pragma once
#include "game/component/g_list_item_renderer.h"

namespace game {

// Any list of values, objects or records as items for rows, which get back what was put in.
template <class T>
std::vector<Value> toItems(const List<T>& items) {
  std::vector<Value> values;
  values.reserve(items.size());
  for (const T& item : items)
    if constexpr (requires(Object * object) { object = item.get(); })
      values.push_back(Value(static_cast<Object*>(item.get())));  // faster than by T: a bag holds thousands
    else if constexpr (std::is_constructible_v<Value, const T&>)
      values.push_back(Value(item));
    else
      values.push_back(Value::box(item));
  return values;
}

// The same items with the finished ones last; the order is otherwise kept.
//   tasks_->setItems(finishedLast(reply.tasks, [](const TaskData& task) { return task.state == TAKEN; }));
template <class T, class F>
List<T> finishedLast(List<T> items, F isFinished) {
  std::stable_partition(items.begin(), items.end(), [&](const T& item) { return !isFinished(item); });
  return items;
}

// How many cells fill whole pages or rows of a grid, one at least.
constexpr int wholePages(std::size_t items, int perPage) {
  return std::max((static_cast<int>(items) + perPage - 1) / perPage, 1) * perPage;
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
  void setItems(const List<T>& items, int cells = 0) {  // empty cells fill a grid up to that many
    setValues(toItems(items), cells);
  }
  template <class T>
  T* chosen() const {  // none for an empty cell
    return selectedItem().as<T>();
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

 protected:
  void layout() override;

 private:
  void setValues(std::vector<Value> values, int cells);
  void addArrows();
  void showArrows();
  void turnPage(int step);
  bool turnsDown() const { return itemLayout().kind == ListLayout::Kind::Vertical; }
  void scrollToFirst(const std::function<bool(const Value&)>& fits);

  std::array<GButton*, 2> arrows_{};
  Text saysWhenEmpty_;
  GLabel* emptyLabel_ = nullptr;
  int choice_ = 0;  // the position of the last item that was chosen
  const bool keepsChoice_;
};

template <class Renderer>
GList* Parts::addList(const Rect& at, const ListLook& look) {
  return put(at, GList::of<Renderer>(at.width, at.height, look));
}

}  // namespace game
