/*
 * Shows two dialogs of the endless stages: the rewards for each band of the ranking, and the
 * rewards for reaching kill targets. Each is opened by its server message, whose fill sets the
 * title and the rows. The ranking rewards are only displayed, while a row of kill rewards can send
 * a claim. Such a claim needs the stage as well as the step, so the stage id is copied into every
 * row before the list is filled.
 */
#include "game/component/kit.h"
#include "game/component/reward_tier.h"
#include "game/net/message/armyraid.h"

namespace game {
namespace {

using namespace ArmyraidGCMessage;

class LegionRankRewardDialog final : public Dialog {
 public:
  LegionRankRewardDialog() : Dialog({.width = 600, .height = 630}) {}

  void fill(const Of<GC_ARMY_RAID_UNLIMIT_RANK_REWARD_PANEL>& panel) {
    setTitle(tr("LegionCopy.rankRewardTitle", panel.name));
    bands_->setItems(panel.rankRewards);
  }

 private:
  void initialize() override {
    addLabel({20, 60, 560}, "LegionCopy.rankRewardTip",
             {.style = Looks::HINT, .align = Align::Center, .shrinks = true});
    bands_ = addList<RankBandRow<ArmyRaidUnlimitRankRewardModelData>>({20, 94, 560, 516},
                                                                      {.gap = 4, .selectable = false});
  }

  GList* bands_ = nullptr;
};

// Joins a step with its stage, because the message names the stage once for all steps while a row
// sees nothing but its own item.
struct KillStep {
  i32 templateId;  // id of the stage
  GearInfoData gear;
  FIELDS(templateId, gear)
};

// The two states in which nothing can be claimed pass false; CLAIMABLE keeps the default.
constexpr StateLook STEP_STATES[] = {{RewardState::AHEAD, "PaperTalk.unreach", false},
                                     {RewardState::CLAIMABLE, "LegionCopy.progressget"},
                                     {RewardState::CLAIMED, "AimsLevel.btnHadAward", false}};

struct GearInfoRenderer final : RowOf<KillStep> {
  GearInfoRenderer() { setSize(560, 94); }
  GImage* ground = addPanel({0, 0, 560, 94}, Panel::Card);
  // Has the same bounds as ground and is added after it, so it covers the plain card whenever it
  // is visible.
  GImage* lit = addPanel({0, 0, 560, 94}, Panel::Lit);
  GLabel* target =
      addLabel({10, 32, 130}, {}, {.style = Looks::AMOUNT, .align = Align::Center, .shrinks = true});
  GList* rewards = addRewards({150, 8, 250, 78});
  // Reads item() at the time of the tap, so a row that was filled again claims its present step.
  StateButton* claim = addStateButton({406, 22, 140, 50}, STEP_STATES, [this] {
    ArmyraidCGMessage::CG_ARMY_UNLIMIT_KILL_BONUS(item()->templateId, item()->gear.gearId);
  });

  void fill(const KillStep& step) override {
    // Set on each fill in both directions, so the highlight goes away once the step is claimed and
    // the row is filled again.
    lit->setVisible(step.gear.state == RewardState::CLAIMABLE);
    target->setText(std::to_string(step.gear.gearTargetNum));
    rewards->setItems(step.gear.bonuses);
    claim->setState(step.gear.state);
  }
};

class LegionProgressBonusDialog final : public DialogFlat {
 public:
  LegionProgressBonusDialog() : DialogFlat({.width = 592, .height = 430}) {}

  void fill(const Of<GC_ARMY_UNLIMIT_KILL_PANEL>& panel) {
    setTitle(tr("LegionCopy.protitle", panel.name));
    List<KillStep> steps;
    // Keeps the order of the message. A panel without steps gives an empty list.
    for (const GearInfoData& gear : panel.gears) steps.push_back({panel.templateId, gear});
    steps_->setItems(steps);
  }

 private:
  void initialize() override {
    addPanel({16, 56, 560, 34}, Panel::Band);
    addLabel({26, 60, 130}, "LegionCopy.progresstarget",
             {.style = Looks::NAME, .align = Align::Center, .shrinks = true});
    addLabel({166, 60, 250}, "LegionCopy.progressbonus", {.style = Looks::NAME, .align = Align::Center});
    // Exactly three rows fit: 3 × 94 + 2 × 4 = 290. The list then ends at 384, above the hint at
    // 392.
    steps_ = addList<GearInfoRenderer>({16, 94, 560, 290}, {.gap = 4, .selectable = false});
    addLabel({16, 392, 560}, "LegionCopy.probonusinfo",
             {.style = Looks::HINT, .align = Align::Center, .shrinks = true});
  }

  GList* steps_ = nullptr;
};

// Shown on top, so the legion window stays beneath. The buttons over there only send a request,
// and the arriving message opens the dialog.
const ViewClass<LegionRankRewardDialog> legionRankRewardDialog{
    WindowType::WINDOW_LEGION_RANK_REWARD,
    opensOn(GC_ARMY_RAID_UNLIMIT_RANK_REWARD_PANEL, &LegionRankRewardDialog::fill, {.shown = Shown::OnTop})};
const ViewClass<LegionProgressBonusDialog> legionProgressBonusDialog{
    WindowType::WINDOW_LEGION_PROGRESS_BONUS,
    opensOn(GC_ARMY_UNLIMIT_KILL_PANEL, &LegionProgressBonusDialog::fill, {.shown = Shown::OnTop})};

}  // namespace
}  // namespace game
