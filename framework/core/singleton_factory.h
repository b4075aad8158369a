#pragma once
#include "engine/core/object.h"

namespace framework {
using namespace engine;

// The one instance of a class for the whole run, made on first use.
//   static PlayerModelLocator& instance() { return SingletonFactory<PlayerModelLocator>(); }
// A constructor cannot call what a subclass overrides: onCreated() does, when a class has it. Should it
// throw, the next request begins again.
template <class T>
T& SingletonFactory() {
  static T* instance = nullptr;
  if (instance) [[likely]]
    return *instance;
  instance = make<T>().detach();
  if constexpr (requires { instance->onCreated(); }) try {
      instance->onCreated();
    } catch (...) {
      std::exchange(instance, nullptr)->release();
      throw;
    }
  return *instance;
}

}  // namespace framework
