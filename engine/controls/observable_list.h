#pragma once
#include "engine/core/event.h"

namespace engine {

enum class ListEdit : u8 { Reset, Added, Removed, Replaced, Updated };

// Describes a change of a list. Listeners that do not need the details listen for CHANGE.
struct ListChange : Event {
  explicit ListChange(ListEdit edit, int index = -1) : Event(CHANGE), edit(edit), index(index) {}
  ListEdit edit;
  int index;
};
inline constexpr EventType<ListChange> LIST_CHANGE{"change"};

// The items of a list or tab bar, which update themselves when it changes. Raises CHANGE for every change.
//   auto heroes = make<ObservableList>(player->heros);   // any std::vector of what a Value can hold
class ObservableList : public EventDispatcher {
 public:
  ObservableList() = default;
  template <class T>
  explicit ObservableList(const std::vector<T>& items) : items_(items.begin(), items.end()) {}

  const std::vector<Value>& data() const { return items_; }
  void setData(std::vector<Value> items = {});
  template <class T>
  void setData(const std::vector<T>& items) {
    setData(std::vector<Value>(items.begin(), items.end()));
  }

  int length() const { return static_cast<int>(items_.size()); }
  const Value& getItemAt(int index) const;  // none if the index is invalid
  int getItemIndex(const Value& item) const;
  bool contains(const Value& item) const { return getItemIndex(item) >= 0; }
  void addItem(Value item) { addItemAt(std::move(item), length()); }
  void addItemAt(Value item, int index);
  void setItemAt(Value item, int index);
  void updateItemAt(int index);  // the item's content has changed
  void removeItem(const Value& item) { removeItemAt(getItemIndex(item)); }
  void removeItemAt(int index);
  void removeAll() { setData(); }

 private:
  bool has(int index) const { return index >= 0 && index < length(); }
  std::vector<Value> items_;
};

}  // namespace engine
