#pragma once
#include "game/component/claim.h"
#include "game/component/group.h"
#include "game/net/family.h"

namespace game {

Text namesOf(const List<BonusInfoData>& rewards);  // with their amounts, a line each; markup

struct Milestone {
  double threshold = 0;
  Claim state = Claim::NotYet;
  List<BonusInfoData> rewards = {};  // one shows as itself, any other number as a chest; a touch names them
  Text caption = {};                 // below the bar, in place of the threshold
  i32 id = 0;                        // by which it is claimed
  // The numbers of the state are guessed: then a box that is reached can be claimed in any.
  bool isGuess = false;
};

// A bar with a box at each threshold, 120 high. The boxes stand at equal steps, whatever their thresholds.
//   boxes_ = addMilestones({40, 420, 800}, &DailyWindow::claimBox);  // claimBox(i32 id), when it is ready
//   boxes_->show(reply.points, {{20, Claim::Taken, first}, {50, Claim::Ready, second}});
class MilestoneBar final : public Group {
 public:
  MilestoneBar(Parts* view, float width);
  static constexpr float OVERHANG = 48;  // by which the bar is shorter than its place
  // Boxes stand no further apart than this. The bar then runs on behind the last, and is full beyond it.
  void setStep(float step) { greatestStep_ = step; }
  void show(double value, const List<Milestone>& milestones);
  float filled() const { return bar_->value(); }  // 0 to 1
  Signal<i32> claimed;                            // with its id

 private:
  class Box;
  GProgressBar* bar_;
  List<Box*> boxes_;
  float greatestStep_ = std::numeric_limits<float>::max();
};

}  // namespace game
