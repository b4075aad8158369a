#pragma once
#include "game/component/group.h"
#include "game/net/message/horserace.h"

namespace game {

// The horses in their lanes. They run the distances of the report, step by step, and whoever comes home is
// told with HORSE_RACE_RUNOVER. The view stays with the one in front until the first has won.
class RaceHorseLayer final : public Group {
 public:
  explicit RaceHorseLayer(Parts* view) : Group(view) { setTouchable(false); }
  ~RaceHorseLayer() override;

  void enterRace(i32 maxLen, i32 matchedTime, const List<RaceResultData>& raceResults, i32 startStep,
                 const Extra& extraInfo);
  void playAction(i32 step, i32 winnerLastStep, i32 holdSeconds);  // above 0: the winner is home
  void bringHome();                                                // all others, in the order of the report
  void clear();
  void advance(float seconds);
  bool isOver() const;  // all are home and out of sight
  void fit(float width) { width_ = width; }

 private:
  class Horse;
  const RaceResultData* winner() const;
  void place();

  List<Horse*> horses_;  // in the order of the report
  GImage *start_ = nullptr, *finish_ = nullptr;
  float length_ = 0, width_ = 1280;
};

}  // namespace game
