#include "engine/core/event.h"

#include "engine/core/scratch_list.h"

namespace engine {

SlotList* EventDispatcher::findSignal(Name type) const {
  if (!events_) return nullptr;
  for (const Entry& entry : *events_)
    if (entry.type == type) return entry.slots.get();
  return nullptr;
}

SlotList& EventDispatcher::signalFor(Name type) {
  if (SlotList* present = findSignal(type)) return *present;
  if (!events_) events_ = std::make_unique<std::vector<Entry>>();
  return *events_->emplace_back(Entry{type, std::make_unique<SlotList>()}).slots;
}

void EventDispatcher::removeEventListeners(Name type) {
  if (SlotList* signal = findSignal(type)) signal->clear();
}

void EventDispatcher::removeEventListeners() {
  if (!events_) return;
  for (std::size_t i = 0; i < events_->size(); ++i) (*events_)[i].slots->clear();
}

bool EventDispatcher::hasEventListener(Name type) const {
  SlotList* signal = findSignal(type);
  return signal && !signal->empty();
}

void EventDispatcher::invoke(Event& event) {
  SlotList* signal = findSignal(event.type);
  if (!signal || signal->empty()) return;
  event.currentTarget = this;
  signal->walk([&](SlotList::Slot* slot) {
    if (!event.isHalted()) static_cast<Slot*>(slot)->function(event);
  });
}

void EventDispatcher::dispatchEvent(Event& event) {
  Ref<EventDispatcher> self(this);  // a listener may drop the last reference
  event.target = this;
  if (!event.bubbles || !eventParent()) {
    invoke(event);
    return;
  }
  ScratchList<Ref<EventDispatcher>> path;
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
