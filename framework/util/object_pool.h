#pragma once
#include <vector>

#include "engine/core/object.h"

namespace framework {
using namespace engine;

// Objects that wait to be used again, for each class; the latest one goes first. They come back as they were
// left.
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
    static auto* waiting = new std::vector<Ref<T>>;  // outlives every static that may still use it
    return *waiting;
  }
};

}  // namespace framework
