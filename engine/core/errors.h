#pragma once
#include <exception>
#include <stdexcept>
#include <string>
#include <string_view>
#include <typeinfo>

#include "engine/core/signal.h"

namespace engine {

// Where an exception that no callback caught arrives: its message and what is known of where it came from.
struct UncaughtError {
  std::string kind;  // "Error" for exceptions, "ErrorEvent" for failures that nobody listened to
  std::string message;
  std::string stack;
};
Signal<UncaughtError>& uncaughtError();
void reportCurrentException();
std::string typeName(const std::type_info& type);  // as it stands in the code, with its namespace

// Runs one callback of the main loop: whatever it throws is reported, and the loop goes on.
template <class F>
void guarded(F&& callback) {
  try {
    callback();
  } catch (...) {
    reportCurrentException();
  }
}

// Emits a signal in this way: each listener is called, whatever the others throw.
template <class... Args, class... Values>
void emitGuarded(Signal<Args...>& signal, Values&&... values) {
  signal.emitThrough([](auto&& call) { guarded(call); }, std::forward<Values>(values)...);
}

// The engine's own lines for developers: what failed and was survived. The application decides where they go.
void note(std::string_view line);
void onNote(std::function<void(std::string_view)> sink);

}  // namespace engine
