/*
 * Joins three sources into one list of visits: the VISIT entries that register themselves, the
 * view names and window ids held by ViewClassEntry, and the C++ files below MODULES, which are
 * read as text to learn the folder of each view. everyVisit() builds and sorts the list, and
 * visitsNamed() filters it. The source folder must therefore be present at run time.
 */
#include "tests/tour/visits.h"

#include <filesystem>

#include "engine/store/file.h"
#include "game/component/view_class.h"

namespace realm {

// A local static, because the entries register themselves before main() runs.
static List<VisitEntry>& entries() {
  static List<VisitEntry> entries;
  return entries;
}

VisitEntry::VisitEntry(std::string_view name, void (*steps)(Visitor&)) : name(name), steps(steps) {
  // Copies the entry, but its name is still a view of the caller's text, so that text must live as
  // long as the program. The string literal in VISIT does.
  entries().push_back(*this);
}

const List<VisitEntry>& VisitEntry::all() { return entries(); }

}  // namespace realm

namespace game {
namespace {

// Cuts off the state: "BagWindow.full" gives "BagWindow". Without a dot, find() returns npos and
// the whole name stays.
std::string_view classOf(std::string_view visit) { return visit.substr(0, visit.find('.')); }

// The plain visits of the features' views, by class name.
std::map<Text, Visit, std::less<>> visitsOfFeatures() {
  std::map<Text, Visit, std::less<>> visits;
  for (const auto& entry : std::filesystem::recursive_directory_iterator(MODULES)) {
    if (entry.path().extension() != ".cpp") continue;
    const std::filesystem::path path = entry.path().lexically_relative(MODULES);
    const Bytes bytes = File(entry.path().string()).readAll().value_or(Bytes());
    const std::string_view code = textOf(bytes);
    for (std::size_t at = 0; (at = code.find("ViewClass<", at + 1)) != code.npos;) {
      // A string literal directly after the next brace or semicolon is taken as the name,
      // otherwise the template argument is. ViewClass<Foo> x{"Bar"} gives Bar, and ViewClass<Foo>
      // x{1} gives Foo.
      const std::size_t first = code.find_first_not_of(" \n", code.find_first_of("{;", at) + 1);
      const std::size_t begin = code[first] == '"' ? first + 1 : at + std::strlen("ViewClass<");
      const Text name(code.substr(begin, code.find_first_of("\">", begin) - begin));
      // The first two folders become area and feature: bag/wash/a.cpp gives "bag" and "wash". If a
      // name is found again, the later find replaces the earlier one.
      visits[name] = {name, name, *path.begin(), *std::next(path.begin())};
    }
  }
  return visits;
}

List<Visit> visitsOf(const Visit& plain) {
  List<Visit> visits;
  for (const realm::VisitEntry& entry : realm::VisitEntry::all()) {
    if (classOf(entry.name) != plain.className) continue;
    visits.push_back(plain);
    visits.back().name = entry.name;
    visits.back().steps = entry.steps;
  }
  // Written visits replace the generated ones, so a class with a single VISIT gets no visits by
  // window id.
  if (!visits.empty()) return visits;
  for (const auto& [id, window] : ViewClassEntry::windows()) {
    if (window.className != plain.className) continue;
    visits.push_back(plain);
    visits.back().name += "." + std::to_string(id);
    visits.back().windowID = id;
  }
  // Ids are told apart only if there are several: 12 and 15 give Foo.12 and Foo.15. With one id or
  // none, the plain visit keeps windowID 0.
  return visits.size() > 1 ? visits : List<Visit>{plain};
}

}  // namespace

List<Visit> everyVisit() {
  // The list below starts from the registered names, so without this check a misspelt VISIT would
  // silently never run.
  for (const realm::VisitEntry& entry : realm::VisitEntry::all())
    if (!ViewClassEntry::has(classOf(entry.name)))
      throw std::invalid_argument("VISIT(\"" + Text(entry.name) + "\") names no ViewClass");
  List<Visit> visits;
  const auto ofFeatures = visitsOfFeatures();
  for (std::string_view name : ViewClassEntry::names()) {
    if (name == "LoadingScreen") continue;  // opens only once, at the start of the client
    const auto found = ofFeatures.find(name);
    const Visit plain =
        found != ofFeatures.end() ? found->second : Visit{Text(name), Text(name), "kit", "kit"};
    std::ranges::copy(visitsOf(plain), std::back_inserter(visits));
  }
  std::ranges::sort(visits, {},
                    [](const Visit& visit) { return std::tie(visit.area, visit.feature, visit.name); });
  return visits;
}

List<Visit> visitsNamed(const List<Text>& names) {
  List<Visit> visits = everyVisit();
  const auto isNamed = [](const Visit& visit, const Text& name) {
    return name == visit.area || name == visit.feature || name == visit.className || name == visit.name;
  };
  for (const Text& name : names) {
    const bool isArea = File(MODULES).resolve(name).isDirectory();  // features without views have no folder
    if (!isArea && std::ranges::none_of(visits, [&](const Visit& visit) { return isNamed(visit, name); }))
      throw std::invalid_argument("there is no area, feature or view " + name);
  }
  // One matching name is enough to keep a visit. Without names the condition is false for each
  // visit, and the whole list stays.
  std::erase_if(visits, [&](const Visit& visit) {
    return !names.empty() &&
           std::ranges::none_of(names, [&](const Text& name) { return isNamed(visit, name); });
  });
  return visits;
}

}  // namespace game
