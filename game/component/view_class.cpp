/*
 * Keeps two registries that static objects fill before main(): view classes by name and tab groups
 * by number. Lookups by name give null, false or an empty span for an unknown class. The keys are
 * string_views, so the names must outlive the map, as literals do.
 */
#include "game/component/view_class.h"

#include <stdexcept>

#include "game/component/window.h"

namespace game {

struct ViewClassEntry::Entry {
  Create create;
  List<i32> windowIDs;
  int flags = 0;
  List<ReplyOpening> openings;
};

// A function-local static, because entries register before main() in any order.
std::map<std::string_view, ViewClassEntry::Entry>& ViewClassEntry::classes() {
  static std::map<std::string_view, Entry> classes;
  return classes;
}

// entry_ stays valid while other classes register, because a std::map does not move its elements.
// Registering a name again replaces the earlier entry.
ViewClassEntry::ViewClassEntry(std::string_view className, Create create)
    : entry_(classes()[className] = {.create = create}) {}

void ViewClassEntry::add(i32 windowID) { entry_.windowIDs.push_back(windowID); }
void ViewClassEntry::add(WindowFlag flag) { entry_.flags |= flag; }
void ViewClassEntry::add(ReplyOpening opening) { entry_.openings.push_back(std::move(opening)); }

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

// The span points into the entry's own list, so a later add() to that class could invalidate it.
std::span<const ReplyOpening> ViewClassEntry::openings(std::string_view className) {
  auto at = classes().find(className);
  if (at == classes().end()) return {};
  return at->second.openings;
}

// Builds a new map on each call. All numbers of a class share its flags, and a number that is used
// twice throws with the names of both claimants.
std::map<i32, WindowEntry> ViewClassEntry::windows() {
  std::map<i32, WindowEntry> windows;
  for (const auto& [name, entry] : classes())
    for (i32 id : entry.windowIDs)
      if (const auto [taken, isNew] = windows.try_emplace(id, name, entry.flags); !isNew)
        throw std::logic_error("two windows have the number " + std::to_string(id) + ": " +
                               Text(taken->second.className) + " and " + Text(name));
  return windows;
}

namespace {
std::map<i32, const TabGroup*>& groups() {
  static std::map<i32, const TabGroup*> groups;
  return groups;
}
}  // namespace

// Stores the address of the object itself, so a TabGroup must live as long as all() is used. For a
// repeated id the last one counts.
TabGroup::TabGroup(i32 id, List<i32> tabs, TabGroupLook look) : tabs(std::move(tabs)), look(std::move(look)) {
  groups()[id] = this;
}
const std::map<i32, const TabGroup*>& TabGroup::all() { return groups(); }

}  // namespace game
