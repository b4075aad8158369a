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
  EventDispatcher* target = nullptr;         // where it was dispatched
  EventDispatcher* currentTarget = nullptr;  // whose listeners run now

  void stopPropagation() { stopped_ = true; }                     // no further ancestor
  void stopImmediatePropagation() { stopped_ = halted_ = true; }  // no further listener
  void preventDefault() { prevented_ = true; }
  bool isStopped() const { return stopped_; }
  bool isHalted() const { return halted_; }
  bool isPrevented() const { return prevented_; }

 private:
  bool stopped_ = false;
  bool halted_ = false;
  bool prevented_ = false;
};

// An event's name together with the record that travels with it, so that a listener with another parameter
// does not compile:  inline constexpr EventType<TouchEvent> TOUCH{"touch"};
template <class E = Event>
struct EventType : Name {
  using Record = E;
  template <std::size_t N>
  constexpr EventType(const char (&literal)[N]) : Name(literal) {}
};

// Events that every part of the engine shares.
inline constexpr EventType<> COMPLETE{"complete"};
inline constexpr EventType<> CHANGE{"change"};
inline constexpr EventType<> RESIZE{"resize"};
inline constexpr EventType<> CLOSE{"close"};

// An object with events by name. Listeners run in order of priority, then of adding.
//   button->addEventListener(TRIGGERED, this, &Shop::onBuy);
class EventDispatcher : public Object {
 public:
  template <class E, class O, class F>
  void addEventListener(const EventType<E>& type, O* owner, F listener, int priority = 0) {
    listen<E>(type, owner, std::move(listener), priority);
  }
  // For events named at run time; the listener takes the plain Event.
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

  // Synchronous. A bubbling event goes on to the ancestors that there were when it began.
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
  struct Kind {  // of events, with who listens to it
    u64 type;    // its name's hash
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
