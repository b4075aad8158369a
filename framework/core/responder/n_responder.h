#pragma once
#include <concepts>

#include "engine/core/callback.h"
#include "engine/core/event.h"
#include "framework/core/command/i_command.h"
#include "framework/core/responder/action.h"

namespace framework {

namespace detail {
template <class R, class... P>
std::tuple<P...>* parametersOf(R (*)(P...));
template <class R, class C, class... P>
std::tuple<P...>* parametersOf(R (C::*)(P...));
template <class R, class C, class... P>
std::tuple<P...>* parametersOf(R (C::*)(P...) const);
template <class F>
auto parametersOf(const F&) -> decltype(parametersOf(&F::operator()));

template <class Taken, class Given>
inline constexpr bool KEEPS_NUMBERS = true;
template <class T, class... Taken, class G, class... Given>
inline constexpr bool KEEPS_NUMBERS<std::tuple<T, Taken...>*, std::tuple<G, Given...>> =
    (!std::is_arithmetic_v<std::remove_cvref_t<T>> || !std::is_arithmetic_v<G> ||
     std::is_same_v<std::remove_cvref_t<T>, G>)&&KEEPS_NUMBERS<std::tuple<Taken...>*, std::tuple<Given...>>;
}  // namespace detail

// A listener must take each number in exactly the declared type, so that swapped or narrowed parameters do
// not compile.
template <class F, class... Types>
concept TakesExactly = !requires(F listener) {
  requires !detail::KEEPS_NUMBERS<decltype(detail::parametersOf(listener)), std::tuple<Types...>>;
};

struct ResponderOptions {
  u32 replies = 0;           // number of calls after which the registration ends; 0: no limit
  double delay = 0;          // minimum number of seconds between two calls
  u32 order = 0;             // listeners with a lower order are called earlier
  Object* target = nullptr;  // only dispatches to this object are received; the registration ends with it
};

// The event bus: modules of the client communicate through it without depending on each other.
//   NResponder::add(ApplicationCMD::ON_RENAMED, this, &Header::onRenamed);
//   NResponder::dispatch(ApplicationCMD::ON_RENAMED, id, name);
// Each registration is an NResponder. It ends with its owner, by remove() or end(), or when its replies are
// used up. Adding the same method of the same object again replaces the existing registration and keeps its
// position.
class NResponder final : public Object, public SlotList::Slot {
 public:
  using Options = ResponderOptions;

  template <class... Args, class O, class F>
  static Ref<NResponder> add(const Action<Args...>& action, O* owner, F listener,
                             const Options& options = {}) {
    return insert(*owner,
                  create<detail::Parameter<Args>...>(action.name(), owner, std::move(listener), options));
  }
  // Forwards an object's own event to the bus, as a dispatch to that object with the event as argument.
  template <class E, class O, class F>
  static Ref<NResponder> addNative(EventDispatcher* target, const EventType<E>& type, O* owner, F listener,
                                   Options options = {}) {
    options.target = target;
    auto responder = create<E&>(type, owner, std::move(listener), options);
    if (Object* route = responder->openRoute()) {
      auto forward = [](E& event) { dispatchTo(event.currentTarget, Action<E&>(event.type), event); };
      target->addEventListener(type, route, forward, -static_cast<int>(options.order));
    }
    return insert(*owner, std::move(responder));
  }
  // Creates and runs a new Command for every dispatch.
  template <std::derived_from<ICommand> Command>
  static Ref<NResponder> addCommand(const Action<>& action, const Options& options = {}) {
    return keepCommand(add(
        action, commandOwner(), [] { Command().execute(); }, options));
  }
  // Removes the latest one.
  static bool removeCommand(const Action<>& action, const Object* target = nullptr);

  // Without a listener or target, all registrations match. Returns true when something was removed.
  template <class... Args, class O, class F>
  static bool remove(const Action<Args...>& action, O* owner, F method, const Object* target = nullptr) {
    return removeAll({action.name(), owner, methodKey(owner, method), target});
  }
  template <class... Args>
  static bool remove(const Action<Args...>& action, const Object* target = nullptr) {
    return removeAll({action.name(), nullptr, {}, target});
  }
  template <class O, class F>
  requires std::is_member_function_pointer_v<F>
  static bool remove(O* owner, F method, const Object* target = nullptr) {
    return removeAll({{}, owner, methodKey(owner, method), target});
  }
  static bool remove(const Object* target) { return removeAll({{}, nullptr, {}, target}); }

  template <class... Args, class O, class F>
  static bool has(const Action<Args...>& action, O* owner, F method, const Object* target = nullptr) {
    return !find({action.name(), owner, methodKey(owner, method), target}).empty();
  }
  template <class... Args>
  static bool has(const Action<Args...>& action, const Object* target = nullptr) {
    return !find({action.name(), nullptr, {}, target}).empty();
  }

  // Dispatches synchronously: all listeners have run when the call returns.
  template <class... Args, class... Values>
  static void dispatch(const Action<Args...>& action, Values&&... values) {
    dispatchTo(nullptr, action, std::forward<Values>(values)...);
  }
  template <class... Args, class... Values>
  static void dispatchTo(const Object* target, const Action<Args...>& action, Values&&... values) {
    constexpr std::size_t taken = sizeof...(Args), given = sizeof...(Values);
    static_assert(given <= taken, "more values than the action has parameters");
    if constexpr (given == taken)
      raise<detail::Parameter<Args>...>(action.name().hash(), target, std::forward<Values>(values)...);
    else
      raiseShort(std::make_index_sequence<taken - given>{}, target, action, std::forward<Values>(values)...);
  }
  // Type-erased arguments: pointers to the values, for example to the fields of a message. The signature
  // identifies the list of types and is compared at run time, since two declarations of one name may differ.
  using Arguments = const void* const*;
  template <class... Types>
  static constexpr const char* signature() {
    return &SIGNATURE<Types...>;
  }
  static void dispatch(Name action, Arguments arguments, const char* signature) {
    run(action.hash(), nullptr, arguments, signature);
  }
  template <class... Types, class F>
  static void callWith(F& listener, [[maybe_unused]] Arguments arguments) {
    constexpr int count = callableArity<F, Passed<Types>...>;
    static_assert(count >= 0, "the listener's parameters do not match the action's");
    [&]<std::size_t... I>(std::index_sequence<I...>) {
      listener(argument<std::tuple_element_t<I, std::tuple<Types...>>>(arguments[I])...);
    }
    (std::make_index_sequence<static_cast<std::size_t>(count)>{});
  }

  // Ends the current dispatch: no further listener is called.
  static void stopPropagate();

  // The registration whose listener is being called by the innermost dispatch; none outside of a dispatch.
  static NResponder* currentNResponder();
  static Name currentAction();
  static const Object* currentTarget();

  Name action() const { return action_; }
  const Object* target() const { return target_; }
  bool isNative() const { return isNative_; }
  u32 replies() const { return replies_; }
  void setReplies(u32 replies) { replies_ = replies; }
  double delay() const { return static_cast<double>(delay_) / 1000; }
  void setDelay(double seconds) { delay_ = static_cast<i64>(seconds * 1000); }
  u32 order() const { return static_cast<u32>(Slot::order()); }
  void setOrder(u32 order) { Slot::setOrder(order); }
  bool isPaused() const { return isPaused_; }
  void setPaused(bool isPaused) { isPaused_ = isPaused; }  // a paused registration is skipped
  void end();

 private:
  template <class T>
  using Passed = std::conditional_t<std::is_scalar_v<T> || std::is_reference_v<T>, T, const T&>;
  template <class... Types>
  static constexpr char SIGNATURE = 0;

  struct Call {  // calls a listener of any type
    void (*function)(const NResponder&, Arguments);
    const char* signature = nullptr;
  };
  struct Criteria {
    Name action;  // empty: matches any action
    const Owner* owner = nullptr;
    MethodKey listener;
    const Object* target = nullptr;
  };
  struct TargetWatch;

  NResponder(Name action, const MethodKey& key, Ref<Object> function, Call call, const Options& options);
  ~NResponder() override;
  void ownerEnded() override { end(); }
  void discard() override { release(); }
  Object* openRoute();
  void leaveTarget();
  bool isPlain() const { return (replies_ | delay_ | isPaused_) == 0; }
  void callGuarded(Arguments arguments);

  template <class... Types, class O, class F>
  static Ref<NResponder> create(Name action, O* owner, F listener, const Options& options) {
    static_assert(TakesExactly<F, Types...>, "the listener takes a number in another type than the action's");
    if constexpr (std::is_member_function_pointer_v<F>)
      return Ref<NResponder>::adopt(new NResponder(action, methodKey(owner, listener), nullptr,
                                                   {&callMethod<O, F, Types...>, &SIGNATURE<Types...>},
                                                   options));
    else
      return Ref<NResponder>::adopt(new NResponder(action, {}, make<Boxed<F>>(std::move(listener)),
                                                   {&callFunction<F, Types...>, &SIGNATURE<Types...>},
                                                   options));
  }
  template <class O, class Method, class... Types>
  static void callMethod(const NResponder& self, Arguments arguments) {
    Method method;
    std::memcpy(&method, self.key.method.data(), sizeof method);
    auto listener = bindMethod(static_cast<O*>(const_cast<void*>(self.key.object)), method);
    callWith<Types...>(listener, arguments);
  }
  template <class F, class... Types>
  static void callFunction(const NResponder& self, Arguments arguments) {
    callWith<Types...>(static_cast<Boxed<F>*>(self.function_.get())->value, arguments);
  }
  template <class T>
  static Passed<T> argument(const void* address) {
    return *static_cast<std::remove_reference_t<T>*>(const_cast<void*>(address));
  }

  template <std::size_t... Missing, class... Args, class... Values>
  static void raiseShort(std::index_sequence<Missing...>, const Object* target, const Action<Args...>& action,
                         Values&&... values) {
    raise<detail::Parameter<Args>...>(
        action.name().hash(), target, std::forward<Values>(values)...,
        detail::leftOut(std::tuple_element_t<sizeof...(Values) + Missing, std::tuple<Args...>>{})...);
  }
  template <class... Types>
  static void raise(u64 action, const Object* target, Passed<Types>... values) {
    const void* const arguments[] = {static_cast<const void*>(std::addressof(values))..., nullptr};
    run(action, target, arguments, &SIGNATURE<Types...>);
  }
  static void run(u64 action, const Object* target, Arguments arguments, const char* signature);
  static Ref<NResponder> insert(Owner& owner, Ref<NResponder> responder);
  static std::vector<Ref<NResponder>> find(const Criteria& criteria);
  static bool removeAll(const Criteria& criteria);
  static Object* commandOwner();
  static Ref<NResponder> keepCommand(Ref<NResponder> command);

  const Call call_;
  const Object* const target_;
  u32 replies_;
  i64 delay_;  // in milliseconds
  bool isPaused_ = false;
  bool isNative_ = false;
  const Name action_;
  const Ref<Object> function_;  // the listener, unless it is a method
  // When the last call returned; recorded only with a delay or a limited number of replies.
  i64 lastCall_ = -1;
  std::unique_ptr<TargetWatch> targetWatch_;
  // The listener of the target's own event, shared by all registrations that forward this event.
  Ref<Object> route_;
};

// A listener for the whole run of the program. Models use it to receive the replies of their feature.
//   const AlwaysHears stock{GC_GRANARY_STOCK, [](const auto& reply) { model().take(reply); }};
class AlwaysHears final : public Owner {
 public:
  template <class... Args, class F>
  AlwaysHears(const Action<Args...>& action, F listener) {
    NResponder::add(action, static_cast<Owner*>(this), std::move(listener));
  }
};

}  // namespace framework
