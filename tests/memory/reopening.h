#pragma once
#include "tests/memory/holdings.h"
#include "tests/tour/traveller.h"

namespace game {

// A player who opens the same thing again and again.
class Reopening : public Traveller {
 public:
  struct Subject {
    Text name;
    std::function<void()> open;
  };
  // The visits of these areas, features and views, or all; with the kit come the alert and the bubble.
  List<Subject> subjects(const List<Text>& names);
  // What so many openings leave behind, after a few that build the view and fill the caches. What grows gets
  // further rounds, and its least growth counts: a cache such as that of the glyphs is full some time, a leak
  // never. Throws when the view does not open or close.
  Holdings leftBy(const Subject& subject, int openings);

 private:
  void openAndClose(const Subject& subject, bool isLongLook);
};

}  // namespace game
