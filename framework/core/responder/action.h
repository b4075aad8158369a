#pragma once
#include "engine/core/name.h"
#include "engine/core/types.h"

namespace framework {
using namespace engine;

// Marks a trailing parameter of an action as optional. When a dispatch omits it, listeners receive its
// default value.
template <class T>
struct Opt {};

namespace detail {
template <class T>
struct ParameterOf {
  using Type = T;
};
template <class T>
struct ParameterOf<Opt<T>> {
  using Type = T;
};
template <class T>
using Parameter = typename ParameterOf<T>::Type;
// Does not compile when a required parameter is omitted.
template <class T>
T leftOut(Opt<T>) {
  return {};
}
}  // namespace detail

// An event of the event bus: its name and its parameter types, declared once. A listener or a dispatch with
// other parameters does not compile.
//   inline constexpr Action<i32, Text> ON_RENAMED{"ApplicationCMD_ON_RENAMED"};
template <class... Args>
class Action {
 public:
  template <std::size_t N>
  constexpr Action(const char (&name)[N]) : name_(name) {}
  constexpr explicit Action(Name name) : name_(name) {}
  constexpr Name name() const { return name_; }

  // Creates an action whose name gets a suffix at run time, for example the reply to one kind of purchase.
  Action operator+(std::string_view suffix) const {
    return Action(Name::intern(Text(name_.text()).append(suffix)));
  }
  Action operator+(i64 suffix) const { return *this + std::string_view(std::to_string(suffix)); }
  // The same for dispatching only. Use it for suffixes from outside the client: operator+ stores every new
  // name permanently.
  Action heardAs(i64 suffix) const {
    return Action(Name::lookUp(Text(name_.text()).append(std::to_string(suffix))));
  }

 private:
  Name name_;
};

}  // namespace framework
