#include "engine/core/signal.h"

#include <algorithm>

namespace engine {

void SlotList::Slot::ownerEnded() {
  if (!list_) return;
  auto& slots = list_->slots_;
  auto at = std::find(slots.begin(), slots.end(), this);
  if (at != slots.end()) list_->drop(static_cast<std::size_t>(at - slots.begin()));
}

SlotList::~SlotList() {
  clear();
  for (Walk* walk = walk_; walk; walk = walk->outer) walk->alive = false;
}

SlotList::Walk::~Walk() {
  if (alive) list->walk_ = outer;
  if (outer) return;
  if (alive) {
    std::erase(list->slots_, nullptr);
    if (std::exchange(list->unsorted_, false))
      std::stable_sort(list->slots_.begin(), list->slots_.end(),
                       [](Slot* a, Slot* b) { return a->priority > b->priority; });
  }
  // Freeing a callback may free whoever owns this list: touch it no more.
  for (Slot* slot : removed) delete slot;
}

void SlotList::add(Owner& owner, Slot* slot) {
  slot->list_ = this;
  slot->joinOwner(owner);
  ++live_;
  // While a walk is under way its indices must keep their meaning: the slot finds its place afterwards.
  auto at = slots_.end();
  if (walk_)
    unsorted_ = true;
  else
    at = std::find_if(slots_.begin(), slots_.end(),
                      [&](Slot* other) { return other->priority < slot->priority; });
  slots_.insert(at, slot);
}

void SlotList::drop(std::size_t index) {
  Slot* slot = slots_[index];
  slot->leaveOwner();
  slot->list_ = nullptr;
  --live_;
  if (walk_) {
    slots_[index] = nullptr;
    Walk* outermost = walk_;
    while (outermost->outer) outermost = outermost->outer;
    outermost->removed.push_back(slot);
  } else {
    slots_.erase(slots_.begin() + static_cast<std::ptrdiff_t>(index));
    delete slot;
  }
}

SlotList::Slot* SlotList::find(const MethodKey& key) const {
  for (Slot* slot : slots_)
    if (slot && slot->key == key) return slot;
  return nullptr;
}

bool SlotList::remove(const MethodKey& key) {
  for (std::size_t i = 0; i < slots_.size(); ++i)
    if (slots_[i] && slots_[i]->key == key) {
      drop(i);
      return true;
    }
  return false;
}

void SlotList::removeOwner(const Owner& owner) {
  for (std::size_t i = slots_.size(); i-- > 0;)
    if (i < slots_.size() && slots_[i] && slots_[i]->owner() == &owner) drop(i);
}

void SlotList::clear() {
  while (live_ > 0)
    for (std::size_t i = slots_.size(); i-- > 0;)
      if (i < slots_.size() && slots_[i]) drop(i);
}

}  // namespace engine
