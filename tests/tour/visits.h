#pragma once
#include "realm/server/visit.h"

namespace game {
using namespace engine;

// One way to one view.
struct Visit {
  Text name;  // the class, and after a dot its state or number when it has several
  Text className;
  Text area, feature;  // its folders below game/module/; a view of the kit has the area "kit"
  i32 windowID = 0;    // 0: whichever its class has
  void (*steps)(realm::Visitor&) = nullptr;
};

// Of every view that has registered its class, in a fixed order. No client needs to run.
List<Visit> everyVisit();
// Those of the areas, features and views that are named; all of them for no names. Throws for an unknown
// name.
List<Visit> visitsNamed(const List<Text>& names);

}  // namespace game
