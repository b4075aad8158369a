#pragma once
#include "game/component/group.h"
#include "game/net/message/horserace.h"

namespace game {

// The course, seen from the side: what is far away passes more slowly. It repeats, so it never ends.
class RaceTrackBG final : public Group {
 public:
  explicit RaceTrackBG(Parts* view);
  void sethorseEnter(i32 step);                            // a race begins; 0: from its start
  void trackmove(float scroll);                            // points by which the turf passes
  void showIndex(i32 index, const RaceResultData& horse);  // it has finished
  void fit(float width);                                   // that shows

 private:
  class Strips;
  Strips* strips_;
  Group* board_;
};

}  // namespace game
