#pragma once
#include <algorithm>
#include <functional>
#include <memory>
#include <type_traits>
#include <utility>
#include <vector>

#include "engine/core/callback.h"
#include "engine/core/object.h"

namespace engine {

// An ordered list of callbacks that may change while it is walked: a callback may remove itself, its
// neighbours, its owner or the list, and may add others. A removed slot leaves a gap and is deleted when the
// outermost walk ends.
class SlotList {
 public:
  class Slot : public Registration {
   public:
    Slot(const MethodKey& key, i64 order) : key(key), order_(order) {}
    const MethodKey key;  // used by find()

   protected:
    i64 order() const { return order_; }
    void setOrder(i64 order);
    bool isListed() const { return list_ != nullptr; }
    void end();
    void ownerEnded() override { end(); }
    // Called when the slot has left the list and no walk uses it any more.
    virtual void discard() { delete this; }

   private:
    friend class SlotList;
    SlotList* list_ = nullptr;
    i64 order_;  // lower ones come first
  };

  // The order of slots with equal `order`: as they were added, or as an unstable selection sort would leave
  // them.
  enum class Ties : u8 { AsAdded, BySelection };

  explicit SlotList(Ties ties = Ties::AsAdded) : ties_(ties) {}
  SlotList(const SlotList&) = delete;
  SlotList& operator=(const SlotList&) = delete;
  ~SlotList();

  bool empty() const { return live_ == 0; }
  bool isWalked() const { return walk_ != nullptr; }
  void add(Owner& owner, Slot* slot);
  void replace(Slot* present, Owner& owner, Slot* slot);  // keeps the position
  bool remove(const MethodKey& key);
  void removeOwner(const Owner& owner);
  void clear();
  Slot* find(const MethodKey& key) const;
  template <class Visit>  // must not change the list
  void each(Visit&& visit) const {
    for (Slot* slot : slots_)
      if (slot) visit(slot);
  }

  enum class Reach { Present, Added };  // whether a walk includes slots that are added while it runs

  // Iterates over the slots.
  //   for (SlotList::Walk walk(list); SlotList::Slot* slot = walk.next();) ...
  class Walk {
   public:
    explicit Walk(SlotList& list, Reach reach = Reach::Present)
        : list_(&list),
          end_(reach == Reach::Added ? SIZE_MAX : list.slots_.size()),
          outer_(std::exchange(list.walk_, this)) {
      if (!outer_ && !list.isSorted_) list.sort();
    }
    Walk(const Walk&) = delete;
    Walk& operator=(const Walk&) = delete;
    ~Walk() {
      if (list_) list_->walk_ = outer_;
      if (!ended_.empty()) discardEnded();
    }
    Slot* next() {
      while (list_ && at_ < std::min(end_, list_->slots_.size()))
        if (Slot* slot = list_->slots_[at_++]) return slot;
      return nullptr;
    }

   private:
    friend class SlotList;
    void discardEnded();
    SlotList* list_ = nullptr;  // null once the list is destroyed
    std::size_t at_ = 0;
    const std::size_t end_;
    Walk* const outer_;
    std::vector<Slot*> ended_;  // slots removed during the outermost walk
  };

 private:
  template <class Matches>
  void removeAll(Matches matches);
  void take(Owner& owner, Slot* slot);
  void letGo(Slot* slot);
  void sort();
  std::vector<Slot*> slots_;
  Walk* walk_ = nullptr;  // the innermost running walk
  u32 live_ = 0;
  bool isSorted_ = true;
  const Ties ties_;
};

// A typed event source. Each listener belongs to an owner and may accept fewer parameters than the signal
// sends.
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
    slots_.add(*owner, new Listener<decltype(call)>(key, -i64{priority}, std::move(call)));
  }
  template <class O, class F>
  requires std::is_member_function_pointer_v<F>
  bool remove(O* owner, F method) { return slots_.remove(methodKey(owner, method)); }
  void removeOwner(const Owner* owner) { slots_.removeOwner(*owner); }
  void clear() { slots_.clear(); }
  bool empty() const { return slots_.empty(); }

  void operator()(Param<Args>... args) {
    if (slots_.empty()) return;
    for (SlotList::Walk walk(slots_); auto* slot = static_cast<TypedSlot*>(walk.next());) slot->call(args...);
  }
  // Makes each call through invoke(call), which can catch exceptions so that the other listeners are still
  // called.
  template <class Invoke>
  void emitThrough(Invoke&& invoke, Param<Args>... args) {
    for (SlotList::Walk walk(slots_); auto* slot = static_cast<TypedSlot*>(walk.next());)
      invoke([&] { slot->call(args...); });
  }

 private:
  struct TypedSlot : SlotList::Slot {
    using Slot::Slot;
    virtual void call(Param<Args>... args) = 0;
  };
  template <class F>
  struct Listener final : TypedSlot {
    Listener(const MethodKey& key, i64 order, F function)
        : TypedSlot(key, order), function(std::move(function)) {}
    void call(Param<Args>... args) override { callOwned<Param<Args>...>(function, args...); }
    F function;
  };
  SlotList slots_;
};

}  // namespace engine
