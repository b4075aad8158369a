#pragma once
#include "tests/tour/visits.h"

namespace game {

struct TourOptions {
  Text shots;           // folder for screenshots and contact sheets
  bool paints = false;  // only inspects the views in English, with all pictures decoded and drawn
  unsigned noise = 0;   // only tests with random messages, with this number of seeds
  unsigned haste = 0;   // only taps all buttons without waiting for the answers, by this seed
};

struct Fault {
  Text view, what;
  List<Text> when;  // languages, sizes, tabs and taps with which the fault occurs
};

// Opens the views in the practice realm, inspects them in both languages and at several sizes, and taps their
// buttons. Each client runs in a process of its own. The calling process must not have started a client
// before.
List<Fault> tour(const List<Visit>& visits, const TourOptions& options = {});

}  // namespace game
