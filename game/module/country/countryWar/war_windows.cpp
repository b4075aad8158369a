/*
 * Shows the country war in two tabs, the fight and the kill ranking, plus a dialog with the rank
 * bonuses. The server's message selects the phase of the fight: several vanguard bosses, the final
 * boss, or the result. Reward boxes do not know the window they are in: a click dispatches
 * GC_COUNTRY_WAR_TIP locally, and the fight window hears it and opens the claim panel. Both tabs
 * run the same countdown clock and close everything through closeWar when it ends.
 */
#include "game/component/juewei_level_item.h"
#include "game/component/kit.h"
#include "game/component/reward_tier.h"
#include "game/component/table.h"
#include "game/model/game_func_model_locator.h"
#include "game/module/country/country/country_parts.h"
#include "game/net/message/countrywar.h"

namespace game {
namespace {

using namespace ApplicationCMD;
using namespace CountrywarCGMessage;
using namespace WindowType;
using Stage = CountryWarProgressBonusesMsgData;

constexpr i32 HELP = 123;

// Callback for the end of the countdown in both tabs. The dialog is hidden separately because it
// is not part of the tab group.
void closeWar() {
  WindowManager::hideWindow(WINDOW_COUNTRY_WAR_RANK_DIALOG);
  WindowManager::hideWindow(GROUP_COUNTRYWAR);
}

// The progress of the fight against a boss, with a reward box for each stage.
class StageBar final : public Group {
 public:
  // The boxes get a group of their own, so show can remove them all without touching the bar.
  explicit StageBar(float width) : width_(width) {
    bar_ = addBar({0, 52, width, 22});
    boxes_ = addGroup({});
  }

  // The percentage is always refreshed, even if the boxes are kept. The boss id is replaced in the
  // same step that compares it, so the next call compares with this boss.
  void show(i32 bossId, i32 percent, const List<Stage>& stages) {
    showPercent(bar_, percent);
    // If the server sends no stages, the boxes are kept, unless they belong to another boss.
    if (std::exchange(bossId_, bossId) == bossId && stages.empty()) return;
    boxes_->removeChildren(true);
    // The maximum with 1 avoids a division by zero when another boss arrives without stages; the
    // loop then adds nothing.
    const float step = width_ / std::max<std::size_t>(stages.size(), 1);
    // Boxes are spread evenly, each starting 54 before the end of its step. With a width of 256
    // and 4 stages the step is 64, and the boxes start at 10, 74, 138 and 202.
    for (float x = step - 54; const Stage& stage : stages) {
      // Only a reward that can be claimed now shines. The movie is added before its button, so it
      // lies beneath it, and it takes no touches.
      if (stage.rewardState == RewardState::CLAIMABLE)
        boxes_->addMovie({x - 14, -14, 80, 80}, "effect_shine", 10)->setTouchable(false);
      // The callback captures by value, which copies the stage: the list it came from may be gone
      // by the time of the click. The boss id travels along because the claim request needs both
      // ids.
      boxes_
          ->addPictureButton(
              {x, 0}, stage.rewardState == RewardState::CLAIMED ? "box_open" : "box_close",
              [=] { NResponder::dispatch(GC_COUNTRY_WAR_TIP, Value::box(stage), nullptr, bossId, 0, 0); })
          ->setName("war_stage" + std::to_string(stage.bonusId));
      x += step;
    }
  }

 private:
  const float width_;
  GProgressBar* bar_ = nullptr;
  Group* boxes_ = nullptr;
  i32 bossId_ = 0;
};

// One vanguard boss with its state and its own stage bar. The highlight, the grey portrait and the
// state text all come from two values, killProgress and state.
struct CountryWarSmallbossRender final : RowOf<CountryWarBossInfosMsgData> {
  GImage* ground = addPanel({0, 0, 530, 104}, Panel::Card);
  GImage* lit = addPanel({0, 0, 530, 104}, Panel::Lit);
  GIcon* head = addIcon({12, 12, 80, 80});
  GLabel* name = addLabel({102, 20, 150}, {}, {.style = Looks::NAME, .shrinks = true});
  GLabel* state = addLabel({102, 58, 150}, {}, {.style = Looks::CAPTION, .shrinks = true});
  StageBar* stages = put({260, 16}, make<StageBar>(256));
  CountryWarSmallbossRender() { setSize(530, 104); }

  void fill(const CountryWarBossInfosMsgData& boss) override {
    // Full progress alone does not count as beaten: a boss at 100 that is still FOUGHT_NEXT stays
    // lit and reads as in the field. At 100 in another state it is grey and beaten, and at 40 in
    // another state it is waiting.
    const bool isBeaten = boss.killProgress >= 100 && boss.state != WarBossState::FOUGHT_NEXT;
    lit->setVisible(boss.state == WarBossState::FOUGHT_NEXT);
    head->setSource(ResourcePath::getHeroHeadImage(boss.bossIcon));
    ColorUtil::showGray(head, isBeaten);
    name->setText(boss.bossName);
    state->setText(isBeaten                                  ? tr("CountryWar.beaten")
                   : boss.state == WarBossState::FOUGHT_NEXT ? tr("CountryWar.inTheField")
                                                             : tr("CountryWar.waiting"));
    stages->show(boss.bossId, boss.killProgress, boss.progressBonuses);
  }
};

// The condition and reward of a stage, with the button to claim it.
class CountryWarBoxPanel final : public Group {
 public:
  // Starts hidden and is reused for each stage. The background takes touches so that they do not
  // pass to the widgets underneath.
  CountryWarBoxPanel() {
    addPanel({0, 0, 400, 250}, Panel::Window)->setTouchable(true);
    goal_ = addLabel({30, 30, 310}, {}, {.style = Looks::HEADING, .align = Align::Center, .shrinks = true});
    addPictureButton({346, 14}, "box_dismiss", [this] { setVisible(false); });
    rewards_ = addRewards({30, 80, 340, 78}, Align::Center);
    // Uses the ids stored by the last show call, and hides at once without waiting for an answer
    // from the server.
    claim_ = addButton({116, 174}, "kit.claim", [this] {
      CG_COUNTRY_WAR_PROGRESS_REWARD(bossId_, bonusId_);
      setVisible(false);
    });
    setVisible(false);
  }

  void show(const Stage& stage, i32 bossId) {
    bossId_ = bossId;
    bonusId_ = stage.bonusId;
    goal_->setText(stage.stageGoal);
    rewards_->setItems(stage.bonusInfos);
    // A stage not yet reached has the normal claim text on a disabled button; a claimed one is
    // disabled too, but says so.
    claim_->setEnabled(stage.rewardState == RewardState::CLAIMABLE);
    claim_->setLabel(stage.rewardState == RewardState::CLAIMED ? tr("kit.claimed") : tr("kit.claim"));
    setVisible(true);
  }

 private:
  GLabel* goal_ = nullptr;
  GList* rewards_ = nullptr;
  GButton* claim_ = nullptr;
  i32 bossId_ = 0, bonusId_ = 0;
};

// The fight window. Its three handlers switch between the fighting_ and over_ groups, while the
// portrait stands outside both because all phases use it.
class CountryWarWindow final : public TabWindow {
  void initialize() override {
    setTabBackground("bgHero");
    portrait_ = addIcon({0, 30, 390, 367});
    fighting_ = addGroup({}, {.hidden = true});
    left_ = fighting_->addCountdown({400, 14, 470}, ClockType::CLOCK_COUNTRYWAR_COUNTDOWN,
                                    {.says = "CountryWar.countdown", .style = Looks::WARNING}, closeWar);
    name_ = fighting_->addTitle({20, 376, 350, 44}, {});
    shout_ = fighting_->addLabel({24, 430, 342}, {}, {.style = Looks::SMALL, .align = Align::Center});
    fighting_->addPanel({400, 404, 530, 96}, Panel::Raised);
    attempts_ = fighting_->addPair({416, 418}, "CountryWar.everydayBattleTimes");
    recovery_ = fighting_->addLabel({416, 458, 330}, {}, {.style = Looks::HINT, .shrinks = true});
    // When an attempt has recovered, the panel is requested again, which brings the new number of
    // attempts and restarts this countdown.
    recovering_ = fighting_->addCountdown(
        {640, 418, 100}, ClockType::CLOCK_COUNTRYWAR_RECOVERY_COUNTDOWN,
        {.hidesAtEnd = true, .style = Looks::WARNING, .align = Align::Right}, &CountryWarWindow::askAgain);
    // Reads foe_ at the time of the click, and sends nothing while there is no boss to fight.
    fighting_->addButton({752, 424}, "CountryWar.BattleBtn", [this] {
      if (foe_) CG_COUNTRY_WAR_BATTLE(*foe_);
    });
    bosses_ =
        fighting_->addList<CountryWarSmallbossRender>({400, 58, 530, 338}, {.gap = 10, .selectable = false});
    // Takes the same place as the boss list; showFight makes only one of them visible.
    final_ = fighting_->addGroup({400, 58});
    final_->addImage({}, "bossprogressbg");
    final_->addLabel({20, 50, 490}, "CountryWar.finalBoss",
                     {.style = Looks::HEADLINE, .align = Align::Center});
    stages_ = final_->put({24, 226}, make<StageBar>(482));
    over_ = addGroup({400, 90}, {.hidden = true});
    over_->addImage({}, "waroverbg");
    detail_ = over_->addLabel({40, 90, 450}, {},
                              {.style = Looks::OVER_SCENE, .align = Align::Center, .html = true});
    addHelp({886, 8}, HELP, "CountryWar.helpTitle");
    // Added after the other widgets so that it opens above them.
    tip_ = put({465, 110}, make<CountryWarBoxPanel>());

    // Only the vanguard message is paired with the request. The other two phases arrive as
    // messages of their own and have separate handlers.
    asks(CG_COUNTRY_WAR_PANEL, GC_COUNTRY_WAR_PANEL, &CountryWarWindow::showVanguard);
    hears(GC_COUNTRY_WAR_PANEL_TWO, &CountryWarWindow::showFinalBoss);
    hears(GC_COUNTRY_WAR_PANEL_END, &CountryWarWindow::showEnd);
    // Receives what a StageBar box dispatched. The boxed value must hold a Stage, as it is
    // unpacked to that type here.
    hears(GC_COUNTRY_WAR_TIP,
          [this](const Value& stage, DisplayObject*, i32 bossId) { tip_->show(*stage.as<Stage>(), bossId); });
    functions().bind(functions().countryWarRank, this, [](bool isOpen) {
      isOpen ? functions().openclientSystemList(WINDOW_COUNTRY_WAR_RANK, true)
             : functions().closeclientSystemList(WINDOW_COUNTRY_WAR_RANK);
    });
  }

  // Otherwise the window would reopen with the panel still showing an old stage.
  void onClose() override { tip_->setVisible(false); }

  // Common part of the two fighting phases. It is a template because their messages are different
  // types that merely share the names of the time and attempt fields.
  template <class Phase>
  void showFight(const Phase& phase, i32 icon, const Text& name, bool isFinal) {
    fighting_->setVisible(true);
    over_->setVisible(false);
    bosses_->setVisible(!isFinal);
    final_->setVisible(isFinal);
    // Undoes the lower position that showEnd gives the portrait.
    portrait_->setY(30);
    portrait_->setSource(ResourcePath::getHeroHalfImage(icon));
    name_->setText(name);
    left_->start(phase.leftTime);
    recovering_->start(phase.leftRecoveryTime);
    attempts_->setText(outOf(phase.leftBattleNum, phase.maxBattleNum));
    recovery_->setText(tr("CountryWar.battletimerecovery", phase.recoveryTime));
  }

  void showVanguard(const Of<GC_COUNTRY_WAR_PANEL>& phase) {
    showFight(phase, phase.bossIcon, phase.bossName, false);
    shout_->setText(phase.bossShout);
    bosses_->setItems(phase.bossInfos);
    // Picks the boss that the battle button attacks: the one marked FOUGHT_NEXT, or the first if
    // none is marked. With an empty list, begin() equals end() and must not be dereferenced, so
    // foe_ becomes empty instead.
    auto next =
        std::ranges::find(phase.bossInfos, WarBossState::FOUGHT_NEXT, &CountryWarBossInfosMsgData::state);
    if (next == phase.bossInfos.end()) next = phase.bossInfos.begin();
    foe_ = phase.bossInfos.empty() ? std::nullopt : std::optional(next->bossId);
  }

  void showFinalBoss(const Of<GC_COUNTRY_WAR_PANEL_TWO>& phase) {
    const CountryWarEndBossInfosMsgData& boss = phase.endBossInfo;
    showFight(phase, boss.bossIcon, boss.bossName, true);
    // Removes the words of the vanguard boss, which would otherwise stay under the final boss.
    shout_->setText({});
    stages_->show(boss.bossId, boss.killProgress, boss.progressBonuses);
    foe_ = boss.bossId;
  }

  void showEnd(const Of<GC_COUNTRY_WAR_PANEL_END>& end) {
    fighting_->setVisible(false);
    // Both clocks must stop here. The end of left_ would run closeWar and take the result off the
    // screen, and the end of recovering_ would request the panel again.
    left_->stop();
    recovering_->stop();
    tip_->setVisible(false);
    over_->setVisible(true);
    portrait_->setY(66);  // aligns the bottom of the portrait with the scene beside it
    portrait_->setSource(ResourcePath::getHeroHalfImage(end.boosIcon));
    detail_->setText(end.detail);
  }

  GIcon* portrait_ = nullptr;
  Group *fighting_ = nullptr, *final_ = nullptr, *over_ = nullptr;
  Countdown *left_ = nullptr, *recovering_ = nullptr;
  GLabel *name_ = nullptr, *shout_ = nullptr, *recovery_ = nullptr, *detail_ = nullptr;
  SimpleLabel* attempts_ = nullptr;
  GList* bosses_ = nullptr;
  StageBar* stages_ = nullptr;
  CountryWarBoxPanel* tip_ = nullptr;
  // Id of the boss to attack, empty when the vanguard list has none.
  std::optional<i32> foe_;
};

// The ranking tab: all players on the left, the player's own kills, rank and reward button on the
// right.
class CountryWarRankWindow final : public TabWindow {
  using Rank = CountryWarRankInfoMsgData;

  void initialize() override {
    addTitle({10, 10, 640, 44}, "CountryWar.ranktitle");
    ranks_ = addTable<Rank>({10, 62, 640, 438},
                            {{"CountryWar.rank", 1, placeOf(&Rank::rank)},
                             {"CountryWar.level", 1, lordLevelOf(&Rank::level)},
                             {"CountryWar.name", 2, &Rank::name},
                             {"CountryWar.totalkill", 2, &Rank::killNum}},
                            {.empty = "CountryWar.norank"});
    addPanel({660, 62, 270, 438}, Panel::Raised);
    addHeading({672, 78, 246}, "CountryWar.myAchievement");
    kills_ = addPair({680, 130, 240}, "CountryWar.mykill", {}, {.shrinks = true});
    rank_ = addPair({680, 168}, "CountryWar.currankIndex");
    // Only sends the request. The answer opens CountryWarRankBonusDialog, through the opensOn
    // registration at the end.
    addPictureButton({735, 222}, "boxBtn", CG_COUNTRY_WAR_RANK_REWARD, {}, {.name = "war_rewards"});
    addLabel({672, 346, 246}, "CountryWar.rankbonustitle", {.style = Looks::CAPTION, .align = Align::Center});
    awaits_ = addLabel({672, 416, 246}, {}, {.align = Align::Center, .shrinks = true});
    left_ = addCountdown({672, 450, 246}, ClockType::CLOCK_COUNTRYWAR_COUNTDOWN,
                         {.style = Looks::WARNING, .align = Align::Center}, closeWar);
    addHelp({886, 8}, HELP, "CountryWar.helpTitle");
    asks(CG_COUNTRY_WAR_RANK, GC_COUNTRY_WAR_RANK, &CountryWarRankWindow::fill);
  }

  void fill(const Of<GC_COUNTRY_WAR_RANK>& ranking) {
    left_->start(ranking.leftTime);
    // The text is passed an empty time because the countdown below this label shows it. A state
    // other than these two leaves the label as it was.
    if (ranking.state == CountryWarState::RUNS) awaits_->setText(tr("CountryWar.countdown", ""));
    if (ranking.state == CountryWarState::IS_AWAITED) awaits_->setText(tr("CountryWar.nextcountdown"));
    // The second argument marks the player's own row, found by comparing ranks rather than names.
    ranks_->setItems(ranking.playerRanks, [&](const Rank& rank) { return rank.rank == ranking.myRank; });
    kills_->setText(ranking.myKillNum);
    // Ranks count from 1, so 0 or less is shown as unranked.
    rank_->setText(ranking.myRank > 0 ? std::to_string(ranking.myRank) : tr("kit.unranked"));
  }

  Table<Rank>* ranks_ = nullptr;
  SimpleLabel *kills_ = nullptr, *rank_ = nullptr;
  GLabel* awaits_ = nullptr;
  Countdown* left_ = nullptr;
};

struct RankListRender final : RewardTierRow<CountryWarRankBonusesMsgData> {
  RankListRender() : RewardTierRow({.width = 372, .height = 90}) {}
  RewardTier describe(const CountryWarRankBonusesMsgData& tier) override {
    return tierOfPlaces("CountryWar.rankIndex", tier.start, tier.end, tier.bonusInfos);
  }
};

// Lists the rewards by range of places. It keeps no data besides the rows, which each answer
// replaces.
class CountryWarRankBonusDialog final : public DialogFlat {
 public:
  CountryWarRankBonusDialog()
      : DialogFlat({.title = "CountryWar.rankbonustitle", .width = 420, .height = 500}) {}
  void fill(const Of<GC_COUNTRY_WAR_RANK_REWARD>& told) { tiers_->setItems(told.rankBonuses); }

 private:
  void initialize() override {
    addLabel({24, 66, 372}, "CountryWar.rankinfo",
             {.style = Looks::HINT, .align = Align::Center, .shrinks = true});
    tiers_ = addList<RankListRender>({24, 100, 372, 378}, {.gap = 4, .selectable = false});
  }

  GList* tiers_ = nullptr;
};

const ViewClass<CountryWarWindow> warWindow{WINDOW_COUNTRY_WAR};
// Joins the two windows as tabs, which is why closeWar can hide both with a single call on the
// group.
const TabGroup countrywarGroup{
    GROUP_COUNTRYWAR, {WINDOW_COUNTRY_WAR, WINDOW_COUNTRY_WAR_RANK}, {.texture = "countryWar"}};
const ViewClass<CountryWarRankWindow> rankWindow{WINDOW_COUNTRY_WAR_RANK};
const ViewClass<CountryWarRankBonusDialog> bonusDialog{
    WINDOW_COUNTRY_WAR_RANK_DIALOG,
    opensOn(GC_COUNTRY_WAR_RANK_REWARD, &CountryWarRankBonusDialog::fill, {.shown = Shown::OnTop})};

}  // namespace
}  // namespace game
