#pragma once
#include "tests/tour/visits.h"

namespace game {

struct TourOptions {
  Text shots;           // a folder for screenshots and contact sheets
  bool paints = false;  // only looks, in English, but decodes and draws every picture
  unsigned noise = 0;   // only listens to a mad server, by so many seeds
  unsigned haste = 0;   // only taps all buttons without waiting for the answers, by this seed
};

struct Fault {
  Text view, what;
  List<Text> when;  // languages, sizes, tabs and taps
};

// Opens the views against the practice realm, looks at them in both languages and at several sizes, and taps
// their buttons. The clients run in processes of their own, so the caller must not have started one.
List<Fault> tour(const List<Visit>& visits, const TourOptions& options = {});

}  // namespace game
