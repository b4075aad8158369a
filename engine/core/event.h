#pragma once
#include <memory>
#include <vector>

#include "engine/core/name.h"
#include "engine/core/signal.h"
#include "engine/core/value.h"

namespace engine {

class EventDispatcher;

struct Event {
  explicit Event(Name type, bool bubbles = false, Value data = {})
      : type(type), bubbles(bubbles), data(std::move(data)) {}
  virtual ~Event() = default;

  Name type;
  bool bubbles;
  Value data;
  EventDispatcher* target = nullptr;         // the object that dispatched the event
  EventDispatcher* currentTarget = nullptr;  // the object whose listeners are being called

  void stopPropagation() { stopped_ = true; }                     // ancestors do not receive the event
  void stopImmediatePropagation() { stopped_ = halted_ = true; }  // no further listener receives the event
  void preventDefault() { prevented_ = true; }
  bool isStopped() const { return stopped_; }
  bool isHalted() const { return halted_; }
  bool isPrevented() const { return prevented_; }

 private:
  bool stopped_ = false;
  bool halted_ = false;
  bool prevented_ = false;
};

// The name of an event with the type of its record, so that a listener for another type does not compile.
//   inline constexpr EventType<TouchEvent> TOUCH{"touch"};
template <class E = Event>
struct EventType : Name {
  using Record = E;
  template <std::size_t N>
  constexpr EventType(const char (&literal)[N]) : Name(literal) {}
};

// Events used throughout the engine.
inline constexpr EventType<> COMPLETE{"complete"};
inline constexpr EventType<> CHANGE{"change"};
inline constexpr EventType<> RESIZE{"resize"};
inline constexpr EventType<> CLOSE{"close"};

// An object that dispatches named events. Listeners are called by priority, then in the order in which they
// were added.
//   button->addEventListener(TRIGGERED, this, &Shop::onBuy);
class EventDispatcher : public Object {
 public:
  template <class E, class O, class F>
  void addEventListener(const EventType<E>& type, O* owner, F listener, int priority = 0) {
    listen<E>(type, owner, std::move(listener), priority);
  }
  // For event names that are only known at run time; the listener receives the base class Event.
  template <class O, class F>
  void addEventListener(Name type, O* owner, F listener, int priority = 0) {
    listen<Event>(type, owner, std::move(listener), priority);
  }
  template <class O, class F>
  void removeEventListener(Name type, O* owner, F method) {
    if (SlotList* signal = findSignal(type)) signal->remove(methodKey(owner, method));
  }
  void removeEventListeners(Name type);
  void removeEventListeners();
  bool hasEventListener(Name type) const;

  // Calls the listeners at once. A bubbling event is passed to the ancestors that the object had at the
  // start.
  void dispatchEvent(Event& event);
  void dispatchEvent(Event&& event) { dispatchEvent(event); }
  void dispatchEventWith(Name type, bool bubbles = false, Value data = {});

 protected:
  virtual EventDispatcher* eventParent() const { return nullptr; }

 private:
  struct Slot : SlotList::Slot {
    using SlotList::Slot::Slot;
    virtual void call(Event& event) = 0;
  };
  template <class E, class F>
  struct Listener final : Slot {
    Listener(const MethodKey& key, i64 order, F function) : Slot(key, order), function(std::move(function)) {}
    void call(Event& event) override { callOwned<E&>(function, static_cast<E&>(event)); }
    F function;
  };
  struct Kind {  // the listeners of one event type
    u64 type;    // hash of its name
    std::unique_ptr<Kind> next;
    SlotList slots;
  };
  template <class E, class O, class F>
  void listen(Name type, O* owner, F listener, int priority) {
    SlotList& slots = signalFor(type);
    MethodKey key = ownedKey(owner, listener);
    if (key && slots.find(key)) return;
    auto function = ownedFunction(owner, std::move(listener));
    slots.add(*owner, new Listener<E, decltype(function)>(key, -i64{priority}, std::move(function)));
  }
  SlotList& signalFor(Name type);
  SlotList* findSignal(Name type) const;
  void invoke(Event& event);
  std::unique_ptr<Kind> kinds_;
};

}  // namespace engine
