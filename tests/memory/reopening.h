#pragma once
#include "tests/memory/holdings.h"
#include "tests/tour/view_visitor.h"

namespace game {

// Opens and closes the same view repeatedly and measures the memory that is not released.
class Reopening : public ViewVisitor {
 public:
  struct Subject {
    Text name;
    std::function<void()> open;
  };
  // The given areas, features and views, or all. The kit includes the alert and the bubble.
  List<Subject> subjects(const List<Text>& names);
  // Returns the growth after this number of openings, following a warm-up that builds the view and fills the
  // caches. When a figure grows, the measurement is repeated and the least growth counts, because a cache
  // stops growing at some time and a leak does not. Throws when the view does not open or close.
  Holdings leftBy(const Subject& subject, int openings);

 private:
  void openAndClose(const Subject& subject, bool isLongLook);
};

}  // namespace game
