#include "engine/core/signal.h"

#include <algorithm>

namespace engine {

void SlotList::Slot::setOrder(i64 order) {
  order_ = order;
  if (list_) list_->isSorted_ = false;
}

void SlotList::Slot::end() {
  if (!list_) return;
  std::vector<Slot*>& slots = list_->slots_;
  auto at = std::find(slots.begin(), slots.end(), this);
  if (list_->walk_)
    *at = nullptr;
  else
    slots.erase(at);
  list_->letGo(this);
}

// Deleting a slot may destroy the list's owner or call into the list, so no member may be used afterwards.
void SlotList::Walk::discardEnded() {
  if (list_) std::erase(list_->slots_, nullptr);
  for (Slot* slot : ended_) slot->discard();
}

SlotList::~SlotList() {
  while (!empty()) clear();  // deleting a slot may add another
  for (Walk* walk = walk_; walk; walk = walk->outer_) walk->list_ = nullptr;
}

void SlotList::add(Owner& owner, Slot* slot) {
  // Appended also during a walk, so that its indices stay valid; sorted before the next one.
  slots_.push_back(slot);
  take(owner, slot);
}

void SlotList::replace(Slot* present, Owner& owner, Slot* slot) {
  *std::find(slots_.begin(), slots_.end(), present) = slot;
  take(owner, slot);
  letGo(present);
}

void SlotList::take(Owner& owner, Slot* slot) {
  slot->list_ = this;
  slot->joinOwner(owner);
  isSorted_ = false;
  ++live_;
}

void SlotList::letGo(Slot* slot) {
  slot->leaveOwner();
  slot->list_ = nullptr;
  --live_;
  if (!walk_) return slot->discard();
  Walk* outermost = walk_;
  while (outermost->outer_) outermost = outermost->outer_;
  outermost->ended_.push_back(slot);
}

SlotList::Slot* SlotList::find(const MethodKey& key) const {
  for (Slot* slot : slots_)
    if (slot && slot->key == key) return slot;
  return nullptr;
}

bool SlotList::remove(const MethodKey& key) {
  Slot* slot = find(key);
  if (slot) slot->end();
  return slot;
}

template <class Matches>
void SlotList::removeAll(Matches matches) {
  Walk walk(*this);  // its end deletes them, after all have been removed
  for (Slot*& slot : slots_)
    if (slot && matches(*slot)) letGo(std::exchange(slot, nullptr));
}
void SlotList::removeOwner(const Owner& owner) {
  removeAll([&](const Slot& slot) { return slot.owner() == &owner; });
}
void SlotList::clear() {
  removeAll([](const Slot&) { return true; });
}

void SlotList::sort() {
  isSorted_ = true;
  auto isLower = [](const Slot* a, const Slot* b) { return a->order_ < b->order_; };
  if (std::is_sorted(slots_.begin(), slots_.end(), isLower)) return;
  if (ties_ == Ties::AsAdded) return std::stable_sort(slots_.begin(), slots_.end(), isLower);
  for (auto first = slots_.begin(); first != slots_.end(); ++first)
    std::iter_swap(first, std::min_element(first, slots_.end(), isLower));
}

}  // namespace engine
