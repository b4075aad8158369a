#pragma once
#include "game/component/group.h"
#include "game/net/message/horserace.h"

namespace game {

// The horses in their lanes. They run the distances of the race report step by step. HORSE_RACE_RUNOVER is
// sent for each horse that finishes. The view follows the leading horse until the winner has finished.
class RaceHorseLayer final : public Group {
 public:
  explicit RaceHorseLayer(Parts* view) : Group(view) { setTouchable(false); }
  ~RaceHorseLayer() override;

  void enterRace(i32 maxLen, i32 matchedTime, const List<RaceResultData>& raceResults, i32 startStep,
                 const Extra& extraInfo);
  // holdSeconds above 0: the winner has finished.
  void playAction(i32 step, i32 winnerLastStep, i32 holdSeconds);
  void bringHome();  // the remaining horses, in the order of the report
  void clear();
  void advance(float seconds);
  bool isOver() const;  // all horses have finished and left the screen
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
