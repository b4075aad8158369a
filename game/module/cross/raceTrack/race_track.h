#pragma once
#include "game/component/group.h"
#include "game/net/message/horserace.h"

namespace game {

// The race course, seen from the side. Distant layers scroll more slowly. The pictures repeat endlessly.
class RaceTrackBG final : public Group {
 public:
  explicit RaceTrackBG(Parts* view);
  void sethorseEnter(i32 step);                            // starts a race; 0 is the starting line
  void trackmove(float scroll);                            // in points of the turf
  void showIndex(i32 index, const RaceResultData& horse);  // adds a finished horse to the board
  void fit(float width);                                   // the visible width

 private:
  class Strips;
  Strips* strips_ = nullptr;
  Group* board_ = nullptr;
};

}  // namespace game
