#pragma once
#include <cstdio>
#include <set>

#include "tests/tour/tour.h"

namespace game {

// A part of the tour that is played by one client. When the client ends early, because of a crash or a tap
// that leaves the game, a new client continues it.
struct ViewBatch {
  enum class Task : u8 { Look, Tap, Silence, Early, Haste, Noise };
  Task task;
  const char* language = nullptr;
  List<Visit> visits;  // remaining visits
  unsigned seed = 1;   // of the noise, or of the haste
  // State of the first remaining visit:
  std::set<Text> tapped;
  bool canBeLeft = false;
};

// Messages from the client's process to the tour. Each line consists of the letter, a text and optionally a
// second text after a tab character.
enum class News : char {
  Doing = 'd',    // current step
  Tapping = 't',  // the button's key
  CanBeLeft = 'l',
  Anew = 'a',   // repeat the visit with a new client
  Fault = 'f',  // description, step
  Shot = 's',   // file name
  Done = 'n'    // the visit has finished
};

// Plays the batch. Returns when it has finished, or when the client is in a state in which it cannot
// continue.
void play(ViewBatch batch, const TourOptions& options, std::FILE* news);

}  // namespace game
