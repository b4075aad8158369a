#pragma once
#include "engine/core/callback.h"
#include "engine/core/event.h"
#include "engine/core/object.h"
#include "framework/core/responder/action.h"

namespace framework {

class NResponderCore;

// The event bus. Parts of the client talk through it without knowing each other.
//   NResponder::add(ApplicationCMD::ON_RENAMED, this, &Header::onRenamed);
//   NResponder::dispatch(ApplicationCMD::ON_RENAMED, id, name);
// A registration ends with its owner, by remove(), or when its replies are used up.
class NResponder final : public Registration {
 public:
  struct Options {
    u32 replies = 0;                  // calls until it ends; 0: no limit
    double delay = 0;                 // least seconds between two calls
    u32 order = 0;                    // lower runs earlier
    const Object* target = nullptr;   // reached only by dispatches to this object
  };

  template <class... Args, class O, class F>
  static NResponder& add(const Action<Args...>& action, O* owner, F listener, Options options = {}) {
    return insert(*new NResponder(action.name(), *owner, ownedKey(owner, listener), options,
                                  wrap<Args...>(owner, std::move(listener)), &detail::kSignature<Args...>));
  }
  // Routes an object's own event into the bus: dispatches to that object reach the listener as well.
  template <class E, class O, class F>
  static NResponder* addNative(EventDispatcher* target, const EventType<E>& type, O* owner, F listener,
                               Options options = {});
  // Runs a fresh Command for every dispatch of an action without parameters.
  template <class Command>
  static NResponder& addCommand(const Action<>& action, Options options = {});
  static bool removeCommand(Name action, const Object* target = nullptr);

  // Without a listener or a target, any will do; without any criterion nothing is removed.
  template <class... Args, class O, class F>
  static bool remove(const Action<Args...>& action, O* owner, F method, const Object* target = nullptr) {
    return removeMatching(action.name(), methodKey(owner, method), target);
  }
  template <class... Args>
  static bool remove(const Action<Args...>& action, const Object* target = nullptr) {
    return removeMatching(action.name(), {}, target);
  }
  static bool removeTarget(const Object* target) { return target && removeMatching({}, {}, target); }
  template <class... Args>
  static bool has(const Action<Args...>& action, const Object* target = nullptr) {
    return hasMatching(action.name(), {}, target);
  }
  template <class... Args, class O, class F>
  static bool has(const Action<Args...>& action, O* owner, F method, const Object* target = nullptr) {
    return hasMatching(action.name(), methodKey(owner, method), target);
  }

  // Synchronous: every listener has run before it returns.
  template <class... Args, class... Values>
  static void dispatch(const Action<Args...>& action, const Values&... values) {
    dispatchTo(nullptr, action, values...);
  }
  template <class... Args, class... Values>
  static void dispatchTo(const Object* target, const Action<Args...>& action, const Values&... values);
  // The dispatch in progress calls no further listener.
  static void stopPropagate();

  // What the innermost dispatch is calling; none outside of one.
  static NResponder* currentNResponder();
  static Name currentAction();
  static const Object* currentTarget();

  Name action() const { return action_; }
  const Object* target() const { return target_; }
  bool isNative() const { return isNative_; }
  u32 order() const { return order_; }
  void setOrder(u32 order) { order_ = order; }
  u32 replies;
  double delay;
  bool paused = false;

 private:
  friend class NResponderCore;
  using Arguments = const void* const*;  // the address of each parameter
  using Listener = std::function<void(Arguments)>;

  NResponder(Name action, Owner& owner, MethodKey key, const Options& options, Listener listener,
             const char* signature);
  ~NResponder() override = default;
  void ownerEnded() override;

  template <class... Args, class O, class F>
  static Listener wrap(O* owner, F listener) {
    using namespace detail;
    auto function = ownedCallable<void, Passed<typename ParamOf<Args>::Type>...>(owner, std::move(listener));
    return [function = std::move(function)]([[maybe_unused]] Arguments arguments) {
      [&]<std::size_t... I>(std::index_sequence<I...>) {
        function(*static_cast<const typename ParamOf<Args>::Type*>(arguments[I])...);
      }(std::index_sequence_for<Args...>{});
    };
  }
  static NResponder& insert(NResponder& responder);
  static bool removeMatching(std::optional<Name> action, const MethodKey& key, const Object* target);
  static bool hasMatching(std::optional<Name> action, const MethodKey& key, const Object* target);
  static void run(Name action, const Object* target, Arguments arguments, const char* signature);

  const Name action_;
  const MethodKey key_;
  const Object* const target_;
  Listener listener_;
  const char* const signature_;
  u32 order_;
  bool isNative_ = false;
  i64 lastCall_ = INT64_MIN;  // when its last call returned
};

template <class... Args, class... Values>
void NResponder::dispatchTo(const Object* target, const Action<Args...>& action, const Values&... values) {
  constexpr std::size_t given = sizeof...(Values), taken = sizeof...(Args);
  static_assert(given <= taken, "more values than the action has parameters");
  std::tuple<typename detail::ParamOf<Args>::Type...>* none = nullptr;
  [&]<std::size_t... I>(std::index_sequence<I...>) {
    static_assert(((I < given || detail::ParamOf<Args>::optional) && ...), "the action has more parameters");
    // A value of exactly the right type travels by its address; another is converted once.
    auto hold = [&]<std::size_t N>(std::integral_constant<std::size_t, N>) -> decltype(auto) {
      using Type = std::remove_cvref_t<decltype(std::get<N>(*none))>;
      if constexpr (N >= given) {
        return Type{};
      } else {
        using Value = std::tuple_element_t<N, std::tuple<Values...>>;
        const Value& value = std::get<N>(std::forward_as_tuple(values...));
        if constexpr (std::is_same_v<Value, Type>)
          return static_cast<const Type&>(value);
        else
          return Type(value);
      }
    };
    [&](const auto&... held) {
      const void* arguments[taken + 1] = {static_cast<const void*>(std::addressof(held))..., nullptr};
      run(action.name(), target, arguments, &detail::kSignature<Args...>);
    }(hold(std::integral_constant<std::size_t, I>{})...);
  }(std::index_sequence_for<Args...>{});
}

}  // namespace framework
