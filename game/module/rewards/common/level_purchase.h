#pragma once
#include "game/component/dialog_flat.h"
#include "game/net/family.h"

namespace game {

class Amount;
class GButton;

// Base class of the dialogs that sell levels of a pass. The player selects a target level and sees its price
// and rewards.
class LevelPurchaseDialog : public DialogFlat {
 public:
  LevelPurchaseDialog() : DialogFlat({.title = "zhanling.buyLevelTitle", .width = 743, .height = 536}) {}

 protected:
  void buildFrame() override;
  void offer(i32 current, i32 highest);  // starts with one level above the current one selected

  virtual std::optional<i32> priceOf(i32 level) const = 0;  // in gold; empty when the level is not for sale
  virtual List<BonusInfoData> rewardsBetween(i32 current, i32 level) const = 0;
  virtual void purchase(i32 level) = 0;

  // Returns the rewards of all levels above current, up to and including level, in the order of the steps.
  template <class Step>
  static List<BonusInfoData> rewardsOfLevels(const List<Step>& steps, List<BonusInfoData> Step::*rewards,
                                             i32 current, i32 level) {
    List<BonusInfoData> all;
    for (const Step& step : steps)
      if (step.level > current && step.level <= level)
        all.insert(all.end(), (step.*rewards).begin(), (step.*rewards).end());
    return all;
  }

 private:
  GButton* addStep(const Rect& at, Words says, const char* name, std::function<void()> onTap);
  void choose(i32 level);

  i32 current_ = 0, highest_ = 0, target_ = 0;
  GList* rewards_ = nullptr;
  GLabel* count_ = nullptr;
  Amount* price_ = nullptr;
  GButton *minus_ = nullptr, *plus_ = nullptr, *most_ = nullptr, *confirm_ = nullptr;
};

}  // namespace game
