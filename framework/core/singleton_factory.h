#pragma once
#include "engine/core/object.h"

namespace framework {
using namespace engine;

// Returns the only instance of a class. It is created on first use and lives until the program ends.
//   static PlayerModelLocator& instance() { return SingletonFactory<PlayerModelLocator>(); }
// A constructor cannot call overridden methods, so onCreated() is called after construction, when the class
// has it. When it throws, the next call tries again.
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
