#include "game/component/view_class.h"

#include <unordered_map>

#include "game/component/missing_view.h"
#include "game/component/window.h"

namespace game {
namespace {

// Entries arrive before main() does, in any order.
auto& classes() {
  static std::unordered_map<std::string_view, Ref<Window> (*)()> classes;
  return classes;
}

}  // namespace

ViewClassEntry::ViewClassEntry(std::string_view className, Create create) { classes()[className] = create; }

List<std::string_view> viewClassNames() {
  List<std::string_view> names;
  for (const auto& [name, create] : classes()) names.push_back(name);
  return names;
}

bool ViewClassEntry::has(std::string_view className) { return classes().contains(className); }

Ref<Window> ViewClassEntry::create(std::string_view className) {
  auto at = classes().find(className);
  return at == classes().end() ? nullptr : at->second();
}

}  // namespace game
