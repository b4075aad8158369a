/*
 * Turns the exception being handled into an UncaughtError and emits it to the listeners of
 * uncaughtError(). Without a listener, or while another report is under way, it becomes a note
 * instead. Notes go to the sink set by onNote(), or to stderr if there is none.
 */
#include "engine/core/errors.h"

#include <cxxabi.h>

#include <cstdio>
#include <cstdlib>

namespace engine {
namespace {
std::function<void(std::string_view)>& noteSink() {
  static std::function<void(std::string_view)> sink;
  return sink;
}
std::string currentExceptionType() {
  const std::type_info* type = abi::__cxa_current_exception_type();
  return type ? typeName(*type) : std::string();
}
}  // namespace

std::string typeName(const std::type_info& type) {
  int status = 0;
  char* name = abi::__cxa_demangle(type.name(), nullptr, nullptr, &status);
  std::string text = name ? name : type.name();
  // The demangled name is allocated with malloc. It is null on failure, in which case the raw name
  // was used.
  std::free(name);
  return text;
}

Signal<UncaughtError>& uncaughtError() {
  // Never destroyed: static destructors may still report errors.
  static auto* signal = new Signal<UncaughtError>;
  return *signal;
}

// Call this only inside a catch block: rethrowing without a current exception terminates the
// program.
void reportCurrentException() {
  static bool reporting = false;
  // The exception's type name takes the place of a stack.
  UncaughtError error{"Error", {}, currentExceptionType()};
  try {
    throw;
  } catch (const std::exception& exception) {
    error.message = exception.what();
  } catch (...) {
    error.kind = "toString";
    error.message = "unknown";
  }
  if (reporting || uncaughtError().empty()) {  // an error raised while reporting another one is only printed
    note("uncaught error: " + error.stack + ": " + error.message);
    return;
  }
  reporting = true;
  try {
    uncaughtError()(error);
  } catch (...) {
    note("the error handler failed while reporting: " + error.message);
  }
  reporting = false;
}

void note(std::string_view line) {
  if (auto& sink = noteSink())
    sink(line);
  else
    std::fprintf(stderr, "%.*s\n", static_cast<int>(line.size()), line.data());
}

// An empty function brings back the output to stderr.
void onNote(std::function<void(std::string_view)> sink) { noteSink() = std::move(sink); }

}  // namespace engine
