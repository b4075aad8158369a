#pragma once
#include "tests/memory/holdings.h"
#include "tests/support/realm_run.h"

namespace game {

// Something that a player opens and closes again.
struct Visit {
  Text name;
  std::function<void()> open, close;
  std::function<bool()> isOpen;
};

// A player who opens the same thing again and again.
class Reopening : public RealmRun {
 public:
  Reopening();
  // Every window and screen whose class has entered itself, and the alert and the bubble; or one of so many
  // shares of them.
  List<Visit> everyView(int share = 0, int shares = 1);
  static Visit window(i32 windowID);
  static Visit screen(i32 screenID);
  // What so many openings leave behind, after a few that build the view and fill the caches. What grows gets
  // further rounds, and its least growth counts: a cache such as that of the glyphs is full some time, a leak
  // never. Throws when the view does not open or close.
  Holdings leftBy(const Visit& visit, int openings);

 private:
  void openAndClose(const Visit& visit, bool isLongLook);
};

}  // namespace game
