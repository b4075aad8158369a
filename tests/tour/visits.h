#pragma once
#include "tests/tour/visit.h"

namespace game {
using namespace engine;

// A way to open one view.
struct Visit {
  Text name;  // the class name, followed by a dot and the state or id if there are several
  Text className;
  Text area, feature;  // folders below game/module/; views of the kit have the area "kit"
  i32 windowID = 0;    // 0: the id of the class
  void (*steps)(realm::Visitor&) = nullptr;
};

// Returns a visit for each registered view, in a fixed order. Does not need a running client.
List<Visit> everyVisit();
// Returns the visits of the given areas, features and views; without names, all visits. Throws for an unknown
// name.
List<Visit> visitsNamed(const List<Text>& names);

}  // namespace game
