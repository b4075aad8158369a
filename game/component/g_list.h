#pragma once
#include "game/component/g_list_item_renderer.h"

namespace game {

// Converts any list of values, objects or records to items, which the rows receive as they were.
template <class T>
std::vector<Value> toItems(const List<T>& items) {
  std::vector<Value> values;
  values.reserve(items.size());
  for (const T& item : items)
    // An object is passed as such: faster than its conversion by type, for bags with thousands of items.
    if constexpr (requires(Object * object) { object = item.get(); })
      values.push_back(Value(static_cast<Object*>(item.get())));
    else if constexpr (std::is_constructible_v<Value, const T&>)
      values.push_back(Value(item));
    else
      values.push_back(Value::box(item));
  return values;
}

// Moves finished items to the end and keeps the order otherwise.
//   tasks_->setItems(finishedLast(reply.tasks, [](const TaskData& task) { return task.state == TAKEN; }));
template <class T, class F>
List<T> finishedLast(List<T> items, F isFinished) {
  std::stable_partition(items.begin(), items.end(), [&](const T& item) { return !isFinished(item); });
  return items;
}

// The number of cells that fill whole pages or rows, at least one.
constexpr int wholePages(std::size_t items, int perPage) {
  return std::max((static_cast<int>(items) + perPage - 1) / perPage, 1) * perPage;
}

// Names the field, or the method, by which a list finds its selected item among new ones. A record must
// declare it itself, not inherit it, and no answer may change it.
template <auto Field>
Value by(const Value& item) {
  return [&]<class T, class F>(F T::*field) {
    const T* record = item.as<T>();
    return record ? toValue(std::invoke(field, *record)) : Value();
  }(Field);
}
inline Value byPlace(const Value&) { return {}; }  // for items without an id: the position is kept

// The list used in all views. Items are passed directly:
//   ranks_ = addList<RankRow>({40, 120, 600, 420}, {.gap = 6});
//   ranks_->setItems(panel.ranks);
// A list from which the player chooses keeps his choice, whatever answers arrive. They only set the items:
//   souls_ = addList<SoulRow>({0, 0, 456, 486}, {.keepsChoice = by<&Soul::id>});
//   souls_->addEventListener(CHANGE, this, &SoulWindow::describe);  // also when the item itself has changed
// If an answer has removed the selected item, its neighbour is selected, and the buttons of the view take no
// tap for a moment. A tap on another row that an answer has just moved selects none: it may mean either item.
class GList : public ListView {
 public:
  GList(float width, float height, const ListLook& look = {});
  template <class Renderer>
  static Ref<GList> of(float width, float height, const ListLook& look = {}) {
    auto list = make<GList>(width, height, look);
    list->template setItemRenderer<Renderer>();
    return list;
  }

  // Accepts any list of values, objects or records.
  template <class T>
  void setItems(const List<T>& items, int cells = 0) {  // fills a grid with empty cells up to this number
    setValues(toItems(items), cells);
  }
  template <class T>
  T* chosen() const {  // null for an empty cell
    return selectedItem().as<T>();
  }
  void reset();  // clears the selection and scrolls to the start, for other items than before
  // The item that setItems() selects as long as none was selected since reset(): the first one by default, -1
  // for none. Call it before setItems(). Only for lists that keep their choice.
  void startAt(int index) { start_ = index; }

  // Scrolls to the first item whose field has this value:
  //   GList::scrollToIndex(ranks_, &RankData::playerName, player.name);
  template <class T, class Field, class V>
  static void scrollToIndex(GList* list, Field T::*field, const V& value) {
    list->scrollToFirst([&](const Value& item) { return item.as<T>() && item.as<T>()->*field == value; });
  }
  // By field name, for items that are tables or models.
  static void scrollToIndex(GList* list, std::string_view fieldName, const Value& value);

 protected:
  void layout() override;

 private:
  void setValues(std::vector<Value> values, int cells);
  void quietenView();
  int placeOfChoice(const std::vector<Value>& items) const;
  void addArrows();
  void showArrows();
  void turnPage(int step);
  bool turnsDown() const { return itemLayout().kind == ListLayout::Kind::Vertical; }
  void scrollToFirst(const std::function<bool(const Value&)>& fits);

  std::array<GButton*, 2> arrows_{};
  Text saysWhenEmpty_;
  GLabel* emptyLabel_ = nullptr;
  const Identity identityOf_;
  const bool startsAnew_;
  bool isUnsure_ = false;  // he has tapped a row that had just moved, and no answer chooses in his place
  int start_ = 0;
  int choice_ =
      -1;  // position of the last selected item, and its identity, because models change their items
  Value chosenId_;
};

template <class Renderer>
GList* Parts::addList(const Rect& at, const ListLook& look) {
  return put(at, GList::of<Renderer>(at.width, at.height, look));
}

}  // namespace game
