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
    bool alive = true;           // the list still is
    std::vector<Slot*> removed;  // of the outermost walk: they may be running, and are freed at its end
  };
  void drop(std::size_t index);
  std::vector<Slot*> slots_;
  Walk* walk_ = nullptr;
  u32 live_ = 0;
  bool unsorted_ = false;  // a walk kept a new slot at the end
};

// A typed event source. Listeners belong to an owner and may take fewer parameters than the signal sends.
//   clicked.add(this, &Window::onClick);      // adding the same method again changes nothing
//   clicked.add(owner, [=] { ... });
template <class... Args>
class Signal {
 public:
  template <class T>
  using Param = std::conditional_t<std::is_scalar_v<T> || std::is_reference_v<T>, T, const T&>;

  template <class O, class F>
  void add(O* owner, F function, int priority = 0) {
    MethodKey key = ownedKey(owner, function);
    if (key && slots_.find(key)) return;
    auto call = ownedFunction(owner, std::move(function));
    slots_.add(*owner, new Listener<decltype(call)>(key, priority, std::move(call)));
  }
  template <class O, class F>
  requires std::is_member_function_pointer_v<F>
  bool remove(O* owner, F method) { return slots_.remove(methodKey(owner, method)); }
  void removeOwner(const Owner* owner) { slots_.removeOwner(*owner); }
  void clear() { slots_.clear(); }
  bool empty() const { return slots_.empty(); }

  void operator()(Param<Args>... args) {
    if (slots_.empty()) return;
    slots_.walk([&](SlotList::Slot* slot) { static_cast<TypedSlot*>(slot)->call(args...); });
  }
  // Each call goes through invoke(call), which may catch what one throws and let the others run.
  template <class Invoke>
  void emitThrough(Invoke&& invoke, Param<Args>... args) {
    slots_.walk([&](SlotList::Slot* slot) { invoke([&] { static_cast<TypedSlot*>(slot)->call(args...); }); });
  }

 private:
  struct TypedSlot : SlotList::Slot {
    using Slot::Slot;
    virtual void call(Param<Args>... args) = 0;
  };
  template <class F>
  struct Listener final : TypedSlot {
    Listener(MethodKey key, int priority, F function)
        : TypedSlot(key, priority), function(std::move(function)) {}
    void call(Param<Args>... args) override { callOwned<Param<Args>...>(function, args...); }
    F function;
  };
  SlotList slots_;
};

}  // namespace engine
