#include "realm/server/visit.h"

namespace realm {

// A local static, because the entries register themselves before main() runs.
static List<VisitEntry>& entries() {
  static List<VisitEntry> entries;
  return entries;
}

VisitEntry::VisitEntry(std::string_view name, void (*steps)(Visitor&)) : name(name), steps(steps) {
  entries().push_back(*this);
}

const List<VisitEntry>& VisitEntry::all() { return entries(); }

}  // namespace realm
