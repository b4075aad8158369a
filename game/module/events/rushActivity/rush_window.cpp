// The level race: the player's progress towards a target level, and the rewards for reaching it.
#include "game/component/kit.h"
#include "game/component/table.h"
#include "game/module/events/excitingActivity/activity_rows.h"
#include "game/module/rewards/common/reward_parts.h"
#include "game/net/message/intention_challenges.h"

namespace game {
namespace {

using namespace IntentionGCMessage;
constexpr float WIDTH = CurtainWindow::CONTENT;

// The view of a race that is still running: three levels at the top, then the time and the total
// experience, then a table of grades.
class RushPanel final : public Group {
 public:
  RushPanel() {
    begin_ = addLevel(0, "Rush.begin");
    current_ = addLevel(1, "Rush.current");
    target_ = addLevel(2, "Rush.target");
    left_ = addCountdown({6, 76, WIDTH / 2}, "rushActivity", {.says = "Rush.left", .redBelow = 3600});
    total_ = addLabel({WIDTH / 2, 74, WIDTH / 2 - 6}, {},
                      {.style = Looks::AMOUNT, .align = Align::Right, .shrinks = true});
    grades_ = addTable<RushUpLevelGradeData>({0, 110, WIDTH, 236},
                                             {{"Rush.level", 2, &RushUpLevelGradeData::gradeRequireLevelStr},
                                              {"Rush.exp", 3, &RushUpLevelGradeData::rewardExp},
                                              {"Rush.state", 3, &RushUpLevelGradeData::achiveState}});
  }
  // Makes the panel visible itself, because RushWindow creates it hidden. The window hides the
  // other panel.
  void setData(const Of<GC_RUSH_UP_LEVEL_INTENTION>& race) {
    setVisible(true);
    begin_->setText(race.beginLevel);
    current_->setText(race.currentLevel);
    target_->setText(race.targetLevel);
    left_->start(race.leftTime);
    total_->setText(tr("Rush.total", race.rewardExp));
    grades_->setItems(race.gradeTableList);
  }

 private:
  // Builds one of three equal columns and returns only the value label, which setData fills later.
  // The caption never changes, so no pointer to it is kept.
  GLabel* addLevel(int place, Words caption) {
    constexpr float COLUMN = WIDTH / 3;
    const float x = COLUMN * place;
    // The panel is inset by 4 on each side, which leaves a gap of 8 between neighbours. If WIDTH
    // were 600, the columns would start at 0, 200 and 400, and the second panel would cover 204 to
    // 396.
    addPanel({x + 4, 0, COLUMN - 8, 68}, Panel::Raised);
    addLabel({x, 6, COLUMN}, caption, centredLine(Looks::CAPTION));
    return addLabel({x, 30, COLUMN}, {}, centredLine(Looks::AMOUNT));
  }

  GLabel *begin_ = nullptr, *current_ = nullptr, *target_ = nullptr, *total_ = nullptr;
  Countdown* left_ = nullptr;
  Table<RushUpLevelGradeData>* grades_ = nullptr;
};

// The view after the race: the levels climbed, the experience earned and a button that claims it.
class RushPanelTwo final : public Group {
 public:
  RushPanelTwo() {
    title_ = addTitle({0, 6, WIDTH, 46}, {});
    levels_ = addLabel({0, 58, WIDTH, 40}, {}, centredLine(Looks::TITLE));
    addImage({WIDTH / 2 - 70, 96, 140, 140}, "reward_halo");
    // Shares its centre with the halo: 96 + 70 and 127 + 39 both give 166. Move or resize the two
    // together.
    gain_ = addItem({WIDTH / 2 - 39, 127, 78, 78});
    exp_ = addLabel({0, 228, WIDTH, 32}, {}, centredLine(Looks::AMOUNT));
    // Reads intentionId_ at the tap, so the claim names the event from the latest setData and not
    // the initial 0.
    claim_ =
        addClaim({WIDTH / 2 - 84, 268}, [this] { IntentionCGMessage::CG_DRAW_RUSH_UP_REWARD(intentionId_); });
  }
  void setData(const Of<GC_RUSH_UP_LEVEL_INTENTION_REWARD>& reward) {
    setVisible(true);
    intentionId_ = reward.intentionId;
    title_->setText(reward.title);
    levels_->setText(tr("Rush.climbed", reward.beginLevel, reward.endLevel));
    // The icon only shows the kind of reward, with an amount of 0. The real amount stands in the
    // label below it.
    gain_->show(Goods({CapitalType::EXP, 0, {}}));
    exp_->setText(tr("Rush.total", reward.rewardExp));
    // This message counts its states differently from the default of claimOf, so the claimable and
    // claimed values are passed explicitly.
    claim_->show(claimOf(reward.drawState, RewardStateFrom1::CLAIMABLE, RewardStateFrom1::CLAIMED), IS_GUESS);
  }

 private:
  i32 intentionId_ = 0;
  GLabel *title_ = nullptr, *levels_ = nullptr, *exp_ = nullptr;
  ItemIcon* gain_ = nullptr;
  ClaimButton* claim_ = nullptr;
};

// Holds both views in the same place and shows one at a time. The message that arrives decides
// which: each handler fills its own panel, which makes itself visible, and then hides the other.
class RushWindow final : public CurtainWindow {
 public:
  RushWindow() : CurtainWindow("Rush.title", 20023, 20032) {}

  void showRace(const Of<GC_RUSH_UP_LEVEL_INTENTION>& race) {
    race_->setData(race);
    reward_->setVisible(false);
  }
  void showReward(const Of<GC_RUSH_UP_LEVEL_INTENTION_REWARD>& reward) {
    reward_->setData(reward);
    race_->setVisible(false);
  }

 private:
  void initialize() override {
    race_ = put({LEFT, 104}, make<RushPanel>());
    reward_ = put({LEFT, 104}, make<RushPanelTwo>());
    // Both start hidden, because the window can't tell which view it needs until a message
    // arrives.
    race_->setVisible(false);
    reward_->setVisible(false);
  }

  RushPanel* race_ = nullptr;
  RushPanelTwo* reward_ = nullptr;
};

// Either message can open the window, so a running race and a finished one share a single window
// type.
const ViewClass<RushWindow> rushWindow{WindowType::WINDOW_RUSH_ACTIVITY,
                                       opensOn(GC_RUSH_UP_LEVEL_INTENTION, &RushWindow::showRace),
                                       opensOn(GC_RUSH_UP_LEVEL_INTENTION_REWARD, &RushWindow::showReward)};

}  // namespace
}  // namespace game
