#pragma once
#include "game/component/claim.h"
#include "game/component/group.h"
#include "game/net/family.h"

namespace game {

Text namesOf(const List<BonusInfoData>& rewards);  // with their amounts, a line each; markup

struct Milestone {
  double threshold = 0;
  Claim state = Claim::NotYet;
  // A single reward is shown as its picture, several as a chest; a touch lists them.
  List<BonusInfoData> rewards = {};
  Text caption = {};  // shown below the bar instead of the threshold
  i32 id = 0;         // sent in the request to claim it
  // The numbers of the states are guesses: a box whose threshold is reached can then be claimed in any state.
  bool isGuess = false;
};

// A bar with a reward box at each threshold, 120 points high. The boxes have equal distances, independent of
// their thresholds.
//   boxes_ = addMilestones({40, 420, 800}, &DailyWindow::claimBox);  // claimBox(i32 id), when it is ready
//   boxes_->show(reply.points, {{20, Claim::Taken, first}, {50, Claim::Ready, second}});
class MilestoneBar final : public Group {
 public:
  MilestoneBar(Parts* view, float width);
  static constexpr float OVERHANG = 48;  // difference between the widths of the place and the bar
  // The largest distance between boxes. With few boxes the bar continues behind the last one.
  void setStep(float step) { greatestStep_ = step; }
  void show(double value, const List<Milestone>& milestones);
  float filled() const { return bar_->value(); }  // as a fraction, 0 to 1
  Signal<i32> claimed;                            // with the box's id

 private:
  class Box;
  GProgressBar* bar_ = nullptr;
  List<Box*> boxes_;
  float greatestStep_ = std::numeric_limits<float>::max();
};

}  // namespace game
