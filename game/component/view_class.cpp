#include "game/component/view_class.h"

#include <unordered_map>

#include "game/component/window.h"

namespace game {
namespace {

struct Entry {
  Ref<Window> (*create)();
  List<ReplyOpening> openings;
};

// Entries arrive before main() does, in any order.
auto& classes() {
  static std::unordered_map<std::string_view, Entry> classes;
  return classes;
}

}  // namespace

ViewClassEntry::ViewClassEntry(std::string_view className, Create create, List<ReplyOpening> openings) {
  classes()[className] = {create, std::move(openings)};
}

List<std::string_view> ViewClassEntry::names() {
  List<std::string_view> names;
  for (const auto& [name, entry] : classes()) names.push_back(name);
  return names;
}

bool ViewClassEntry::has(std::string_view className) { return classes().contains(className); }

Ref<Window> ViewClassEntry::create(std::string_view className) {
  auto at = classes().find(className);
  return at == classes().end() ? nullptr : at->second.create();
}

std::span<const ReplyOpening> ViewClassEntry::openings(std::string_view className) {
  auto at = classes().find(className);
  if (at == classes().end()) return {};
  return at->second.openings;
}

}  // namespace game
