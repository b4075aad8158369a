#pragma once
#include <functional>
#include <memory>
#include <type_traits>
#include <utility>
#include <vector>

#include "engine/core/callback.h"
#include "engine/core/object.h"

namespace engine {

// The part of a signal that does not depend on its parameters: an ordered list of slots that may change, or
// lose its signal, while it is being walked.
class SlotList {
 public:
  class Slot : public Registration {
   public:
    Slot(MethodKey key, int priority) : key(key), priority(priority) {}
    const MethodKey key;
    const int priority;

   private:
    friend class SlotList;
    void ownerEnded() override;
    SlotList* list_ = nullptr;
  };

  SlotList() = default;
  SlotList(const SlotList&) = delete;
  SlotList& operator=(const SlotList&) = delete;
  ~SlotList();

  bool empty() const { return live_ == 0; }
  void add(Owner& owner, Slot* slot);
  bool remove(const MethodKey& key);
  void removeOwner(const Owner& owner);
  void clear();
  Slot* find(const MethodKey& key) const;

  // Calls visit(slot) for each slot in order. Slots added meanwhile are not visited.
  template <class Visit>
  void walk(Visit&& visit) {
    Walk walk(*this);
    for (std::size_t i = 0, count = slots_.size(); i < count && walk.alive; ++i)
      if (Slot* slot = slots_[i]) visit(slot);
  }

 private:
  struct Walk {
    explicit Walk(SlotList& list) : list(&list), outer(std::exchange(list.walk_, this)) {}
    ~Walk();
    SlotList* list;
    Walk* outer;
    bool alive = true;
    std::vector<Slot*> orphans;  // slots that may still be running when their list is gone
  };
  void drop(std::size_t index);
  std::vector<Slot*> slots_;
  std::vector<Slot*> removed_;  // freed when no walk is left
  bool unsorted_ = false;       // a walk kept a new slot at the end
  std::size_t live_ = 0;
  Walk* walk_ = nullptr;
};

// A typed event source. Listeners belong to an owner and may take fewer parameters than the signal sends.
//   clicked.add(this, &Window::onClick);      // adding the same method again changes nothing
//   clicked.add(owner, [=] { ... });
template <class... Args>
class Signal {
 public:
  template <class T>
  using Param = std::conditional_t<std::is_scalar_v<T> || std::is_reference_v<T>, T, const T&>;
  using Function = std::function<void(Param<Args>...)>;

  template <class O, class F>
  void add(O* owner, F function, int priority = 0) {
    MethodKey key = ownedKey(owner, function);
    if (key && slots_.find(key)) return;
    slots_.add(*owner, new TypedSlot(key, priority, ownedCallable<void, Param<Args>...>(owner, function)));
  }
  template <class O, class F>
  requires std::is_member_function_pointer_v<F>
  bool remove(O* owner, F method) { return slots_.remove(methodKey(owner, method)); }
  void removeOwner(const Owner* owner) { slots_.removeOwner(*owner); }
  void clear() { slots_.clear(); }
  bool empty() const { return slots_.empty(); }

  void operator()(Param<Args>... args) {
    if (slots_.empty()) return;
    slots_.walk([&](SlotList::Slot* slot) { static_cast<TypedSlot*>(slot)->function(args...); });
  }
  // Each call goes through invoke(call), which may catch what one throws and let the others run.
  template <class Invoke>
  void emitThrough(Invoke&& invoke, Param<Args>... args) {
    slots_.walk(
        [&](SlotList::Slot* slot) { invoke([&] { static_cast<TypedSlot*>(slot)->function(args...); }); });
  }
  // Stops as soon as done() says so.
  template <class Done>
  void emitUntil(Done&& done, Param<Args>... args) {
    slots_.walk([&](SlotList::Slot* slot) {
      if (!done()) static_cast<TypedSlot*>(slot)->function(args...);
    });
  }

 private:
  struct TypedSlot final : SlotList::Slot {
    TypedSlot(MethodKey key, int priority, Function function)
        : Slot(key, priority), function(std::move(function)) {}
    Function function;
  };
  SlotList slots_;
};

}  // namespace engine
