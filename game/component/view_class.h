#pragma once
#include <functional>
#include <string_view>

#include "engine/core/object.h"

namespace game {
using namespace engine;

class Window;
using ViewFactory = std::function<Ref<Window>()>;

// The tables of windows and screens know a view's class by name. A feature enters its own with one line in
// the view's own source file, so that nobody includes the headers of all features:
//   const ViewClass<BagWindow> bagWindow{"BagWindow"};
class ViewClassEntry {
 public:
  ViewClassEntry(const ViewClassEntry&) = delete;
  ViewClassEntry& operator=(const ViewClassEntry&) = delete;

  // Makes a view of the class; none while nobody has entered one.
  static Ref<Window> create(std::string_view className);
  static bool has(std::string_view className);

 protected:
  using Create = Ref<Window> (*)();
  ViewClassEntry(std::string_view className, Create create);
};

template <class V>
class ViewClass : ViewClassEntry {
 public:
  explicit ViewClass(std::string_view className)
      : ViewClassEntry(
            className, +[]() -> Ref<Window> { return make<V>(); }) {}
};

}  // namespace game
