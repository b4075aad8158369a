/*
 * Edits a vector of values and announces each edit that took place with a single ListChange. The
 * event goes out after the vector has changed, so listeners already see the new length and order.
 * Invalid indices are ignored without an event, except on insertion, which clamps them.
 */
#include "engine/controls/observable_list.h"

namespace engine {

void ObservableList::setData(std::vector<Value> items) {
  if (items.empty() && items_.empty()) return;
  items_ = std::move(items);
  dispatchEvent(ListChange(ListEdit::Reset));
}

const Value& ObservableList::getItemAt(int index) const {
  static const Value none;
  return has(index) ? items_[static_cast<std::size_t>(index)] : none;
}

int ObservableList::getItemIndex(const Value& item) const {
  auto at = std::find(items_.begin(), items_.end(), item);
  return at == items_.end() ? -1 : static_cast<int>(at - items_.begin());
}

void ObservableList::addItemAt(Value item, int index) {
  index = std::clamp(index, 0, length());
  items_.insert(items_.begin() + index, std::move(item));
  dispatchEvent(ListChange(ListEdit::Added, index));
}

void ObservableList::setItemAt(Value item, int index) {
  // The index just past the end appends, so listeners get Added instead of Replaced.
  if (index == length()) return addItemAt(std::move(item), index);
  if (!has(index)) return;
  items_[static_cast<std::size_t>(index)] = std::move(item);
  dispatchEvent(ListChange(ListEdit::Replaced, index));
}

void ObservableList::updateItemAt(int index) {
  if (has(index)) dispatchEvent(ListChange(ListEdit::Updated, index));
}

void ObservableList::removeItemAt(int index) {
  if (!has(index)) return;
  // Holds the removed value until the listeners have returned.
  Value keep = std::move(items_[static_cast<std::size_t>(index)]);
  items_.erase(items_.begin() + index);
  dispatchEvent(ListChange(ListEdit::Removed, index));
}

}  // namespace engine
