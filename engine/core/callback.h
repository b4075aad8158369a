#pragma once
#include <array>
#include <concepts>
#include <cstring>
#include <functional>
#include <tuple>
#include <type_traits>
#include <utility>

#include "engine/core/types.h"

namespace engine {

// Identifies a listener, so that adding the same method of the same object twice can be detected. Lambdas
// have no identity and are removed with their owner.
struct MethodKey {
  const void* object = nullptr;
  std::array<unsigned char, 2 * sizeof(void*)> method{};
  explicit operator bool() const { return object != nullptr; }
  bool operator==(const MethodKey&) const = default;
};

template <class Object, class Method>
MethodKey methodKey(const Object* object, Method method) {
  static_assert(sizeof(Method) <= sizeof(MethodKey::method));
  MethodKey key{object, {}};
  std::memcpy(key.method.data(), &method, sizeof(Method));
  return key;
}

namespace detail {

template <class F, class Tuple, std::size_t... I>
constexpr bool takes(std::index_sequence<I...>) {
  return std::invocable<F&, std::tuple_element_t<I, Tuple>...>;
}

// The number of leading arguments that a callable accepts.
template <class F, class Tuple, std::size_t N = std::tuple_size_v<Tuple>>
constexpr int arity() {
  if constexpr (takes<F, Tuple>(std::make_index_sequence<N>{}))
    return static_cast<int>(N);
  else if constexpr (N == 0)
    return -1;
  else
    return arity<F, Tuple, N - 1>();
}

template <class R, class F, class Tuple, std::size_t... I>
R callLeading(F& function, Tuple&& arguments, std::index_sequence<I...>) {
  return static_cast<R>(function(std::get<I>(std::forward<Tuple>(arguments))...));
}

}  // namespace detail

template <class F, class... Args>
inline constexpr int callableArity = detail::arity<F, std::tuple<Args...>>();

// Wraps a callable that may accept fewer arguments than it is given.
template <class R, class... Args, class F>
std::function<R(Args...)> adaptCallable(F function) {
  constexpr int count = callableArity<F, Args...>;
  static_assert(count >= 0, "the listener's parameters do not match what it listens to");
  if constexpr (count == static_cast<int>(sizeof...(Args))) {
    return std::function<R(Args...)>(std::move(function));
  } else {
    return [function = std::move(function)](Args... args) mutable -> R {
      return detail::callLeading<R>(function, std::forward_as_tuple(std::forward<Args>(args)...),
                                    std::make_index_sequence<count>{});
    };
  }
}

// A method bound to its object, small enough for std::function to store in one block. When the owner is a
// Lifetime, the method belongs to the object whose lifetime it is.
template <class Object, class Method>
auto bindMethod(Object* object, Method method) {
  if constexpr (requires { object->subjectOf(method); })
    return bindMethod(object->subjectOf(method), method);
  else
    return
        [object, method]<class... A>(A&&... args) -> decltype((object->*method)(std::forward<A>(args)...)) {
          return (object->*method)(std::forward<A>(args)...);
        };
}

// Converts (owner, callable) to a function; the callable is a lambda or a method of the owner.
template <class R, class... Args, class O, class F>
std::function<R(Args...)> ownedCallable(O* owner, F function) {
  if constexpr (std::is_member_function_pointer_v<F>)
    return adaptCallable<R, Args...>(bindMethod(owner, function));
  else
    return adaptCallable<R, Args...>(std::move(function));
}

// Like the function above, but without std::function, for classes that store the callable themselves and call
// it with callOwned().
template <class O, class F>
auto ownedFunction([[maybe_unused]] O* owner, F function) {
  if constexpr (std::is_member_function_pointer_v<F>)
    return bindMethod(owner, function);
  else
    return function;
}
// Calls a function with as many of the leading arguments as it accepts.
template <class... Args, class F>
void callOwned(F& function, Args... args) {
  constexpr int count = callableArity<F, Args...>;
  static_assert(count >= 0, "the listener's parameters do not match what it listens to");
  detail::callLeading<void>(function, std::forward_as_tuple(std::forward<Args>(args)...),
                            std::make_index_sequence<count>{});
}

template <class O, class F>
MethodKey ownedKey([[maybe_unused]] O* owner, [[maybe_unused]] F function) {
  if constexpr (std::is_member_function_pointer_v<F>)
    return methodKey(owner, function);
  else
    return {};
}

}  // namespace engine
