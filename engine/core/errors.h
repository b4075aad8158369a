#pragma once
#include <exception>
#include <stdexcept>
#include <string>
#include <string_view>
#include <typeinfo>

#include "engine/core/signal.h"

namespace engine {

// An exception that no callback caught, with its message and what is known about its origin.
struct UncaughtError {
  std::string kind;  // "Error" for exceptions, "ErrorEvent" for failure events without a listener
  std::string message;
  std::string stack;
};
Signal<UncaughtError>& uncaughtError();
void reportCurrentException();
std::string typeName(const std::type_info& type);  // qualified with its namespace

// Runs a callback of the main loop. An exception is reported, and the loop continues.
template <class F>
void guarded(F&& callback) {
  try {
    callback();
  } catch (...) {
    reportCurrentException();
  }
}

// Emits a signal so that an exception in one listener does not keep the others from being called.
template <class... Args, class... Values>
void emitGuarded(Signal<Args...>& signal, Values&&... values) {
  signal.emitThrough([](auto&& call) { guarded(call); }, std::forward<Values>(values)...);
}

// Logs a line for developers about an error that was handled. The application decides where it is written.
void note(std::string_view line);
void onNote(std::function<void(std::string_view)> sink);

}  // namespace engine
