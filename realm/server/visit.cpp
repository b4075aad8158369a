#include "realm/server/visit.h"

namespace realm {

// Entries arrive before main() does.
static List<VisitEntry>& entries() {
  static List<VisitEntry> entries;
  return entries;
}

VisitEntry::VisitEntry(std::string_view name, void (*steps)(Visitor&)) : name(name), steps(steps) {
  entries().push_back(*this);
}

const List<VisitEntry>& VisitEntry::all() { return entries(); }

}  // namespace realm
