#pragma once
#include <vector>

#include "engine/core/object.h"

namespace framework {
using namespace engine;

// Keeps unused objects of a class for reuse. The object that was returned last is taken first, and its state
// is not reset.
class ObjectPool {
 public:
  template <class T, class... Args>
  static Ref<T> getObject(Args&&... args) {
    auto& waiting = pool<T>();
    if (waiting.empty()) return make<T>(std::forward<Args>(args)...);
    Ref<T> object = std::move(waiting.back());
    waiting.pop_back();
    return object;
  }
  template <class T>
  static void disposeObject(const Ref<T>& object) {
    pool<T>().push_back(object);
  }

 private:
  template <class T>
  static std::vector<Ref<T>>& pool() {
    // Never destroyed, because static objects may still use the pool at exit.
    static auto* waiting = new std::vector<Ref<T>>;
    return *waiting;
  }
};

}  // namespace framework
