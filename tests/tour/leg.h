#pragma once
#include <cstdio>
#include <set>

#include "tests/tour/tour.h"

namespace game {

// A part of the tour that one client plays. When it ends early, by a crash or by a tap that leaves the game,
// a new client goes on from there.
struct TourLeg {
  enum class Task : u8 { Look, Tap, Silence, Haste, Noise };
  Task task;
  const char* language;
  List<Visit> visits;  // that are still to do
  unsigned seed = 1;   // of the noise, or of the haste
  // Of the first of them:
  std::set<Text> tapped;
  bool canBeLeft = false;
};

// What a client tells, one line each: the letter, a text and perhaps a second one behind a tab.
enum class News : char {
  Doing = 'd',    // when
  Tapping = 't',  // the button's key
  CanBeLeft = 'l',
  Anew = 'a',   // the visit is to begin again
  Fault = 'f',  // what, when
  Shot = 's',   // the file
  Done = 'n'    // with one visit
};

// Returns when the leg is done, or when the client is no longer fit to go on.
void play(TourLeg leg, const TourOptions& options, std::FILE* news);

}  // namespace game
