/*
 * Delivers events to listeners kept in one slot list per event type, linked in a chain and found
 * by name hash. A dispatch walks the list of this object and, for a bubbling event, those of its
 * ancestors, nearest first. Clearing empties a list but leaves it in the chain.
 */
#include "engine/core/event.h"

#include "engine/core/scratch_list.h"

namespace engine {

SlotList* EventDispatcher::findSignal(Name type) const {
  for (Kind* kind = kinds_.get(); kind; kind = kind->next.get())
    if (kind->type == type.hash()) return &kind->slots;
  return nullptr;
}

SlotList& EventDispatcher::signalFor(Name type) {
  if (SlotList* present = findSignal(type)) return *present;
  // The old head moves into next before reset() runs, so reset() finds null and frees nothing.
  kinds_.reset(new Kind{type.hash(), std::move(kinds_), SlotList()});
  return kinds_->slots;
}

void EventDispatcher::removeEventListeners(Name type) {
  if (SlotList* signal = findSignal(type)) signal->clear();
}

void EventDispatcher::removeEventListeners() {
  Ref<EventDispatcher> self(this);  // a listener may release the last reference
  for (Kind* kind = kinds_.get(); kind; kind = kind->next.get()) kind->slots.clear();
}

bool EventDispatcher::hasEventListener(Name type) const {
  SlotList* signal = findSignal(type);
  return signal && !signal->empty();
}

void EventDispatcher::invoke(Event& event) {
  SlotList* signal = findSignal(event.type);
  if (!signal || signal->empty()) return;
  event.currentTarget = this;
  // After a halt the walk goes on without calling anyone.
  for (SlotList::Walk walk(*signal); auto* slot = static_cast<Slot*>(walk.next());)
    if (!event.isHalted()) slot->call(event);
}

void EventDispatcher::dispatchEvent(Event& event) {
  Ref<EventDispatcher> self(this);  // a listener may release the last reference
  event.target = this;
  if (!event.bubbles || !eventParent()) {
    invoke(event);
    return;
  }
  ScratchList<Ref<EventDispatcher>> path;
  // The references keep ancestors alive while listeners rearrange the tree. An ancestor without a
  // listener at this point is skipped, even if it gains one during the dispatch.
  for (EventDispatcher* at = this; at; at = at->eventParent())
    if (at->hasEventListener(event.type)) path.emplace_back(at);
  for (auto& dispatcher : path) {
    dispatcher->invoke(event);
    if (event.isStopped()) break;
  }
}

void EventDispatcher::dispatchEventWith(Name type, bool bubbles, Value data) {
  if (!bubbles && !hasEventListener(type)) return;
  Event event(type, bubbles, std::move(data));
  dispatchEvent(event);
}

}  // namespace engine
