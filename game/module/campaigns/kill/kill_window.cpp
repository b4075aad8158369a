/*
 * Shows a ranking by kills next to the player's own progress, his daily chests and his reward for
 * the last period. One GC_KILL_RANK reply fills both halves, and KillDetailsPanel keeps the kills,
 * the steps and the chest limit from it. The two success messages carry less, so they update only
 * the chests or the claim button on top of these kept values. A reply therefore has to arrive
 * before either of them, which is why the window opens with the answer.
 */
#include "game/component/juewei_level_item.h"
#include "game/component/kit.h"
#include "game/component/milestone_bar.h"
#include "game/module/campaigns/attackCity/common_rank_window.h"

namespace game {
namespace {

using namespace RankCGMessage;
using namespace RankGCMessage;

Text rankText(i32 rank) { return rank > 0 ? tr("kill.place", rank) : tr("kit.unranked"); }

// The player's own kills, with the daily chests and the reward for his rank in each period.
class KillDetailsPanel final : public Group {
 public:
  explicit KillDetailsPanel(Parts* view) : Group(view) {
    addPanel({0, 0, 556, 496}, Panel::Raised);
    today_ = addPair({24, 18}, "kill.today");
    toNext_ = addPair({292, 18}, "kill.toNext");
    steps_ = addMilestones({28, 56, 516}, [this](int) { openChest(); });
    chests_ = addPair({24, 196}, "kill.chests");
    open_ = addButton({364, 184, 168, 48}, "kill.openChest", [this] { openChest(); });

    addHeading({16, 244, 254}, "kill.thisPeriod");
    rank_ = addLabel({16, 282, 254}, {}, {.style = Looks::NAME, .align = Align::Center});
    rewards_ = addRewards({16, 318, 254, 78}, Align::Center);
    addHeading({286, 244, 254}, "kill.lastPeriod");
    lastRank_ = addLabel({286, 282, 254}, {}, {.style = Looks::NAME, .align = Align::Center});
    lastRewards_ = addRewards({286, 318, 254, 78}, Align::Center);
    left_ = addCountdown({16, 434, 320}, "killRankReward",
                         {.says = "kill.claimWithin", .hidesAtEnd = true, .style = Looks::HINT});
    claim_ = addButton({329, 424, 168, 48}, "kit.claim", [this] {
      CG_RECEIVE_KILL_RANK_BONUS();
      lockUntil(GC_RECEIVE_KILL_RANK_BONUS_SUCCESS, {claim_});
    });
  }

  void updateView(const Of<GC_KILL_RANK>& state) {
    auto numberOf = [&](const char* key, i32 plain) {
      // A number in the extra info replaces the plain field, which is only 32 bits wide; without
      // the key the plain field is shown.
      return state.extraInfo.json().has(key) ? state.extraInfo[key].toText() : std::to_string(plain);
    };
    today_->setText(numberOf("newTodayKills", state.todayKills));
    toNext_->setText(numberOf("newhigherRankNeedKills", state.rankupNeedKills));
    // Read back from the label, so that the milestones use the same number as the player sees,
    // whichever source it came from. This and the two fields below must be set before showChests,
    // which works from all three.
    kills_ = Value(today_->text()).toInt64();
    killStep_ = state.killStep;
    maxChests_ = state.maxChestCount;
    showChests(state.chestCount);
    rank_->setText(rankText(state.currentRoundRank));
    rewards_->setItems(state.currentRoundBonues);
    lastRank_->setText(rankText(state.lastRoundRank));
    lastRewards_->setItems(state.lastRoundBonues);
    const bool isTaken = state.lastRoundBonusReceived != 0, isOwed = !state.lastRoundBonues.empty();
    // Provisional: the time to claim is in seconds.
    left_->start(isOwed && !isTaken ? state.leftReceiveBonusTime : 0);
    showClaim(isTaken, isOwed);
  }

  void showClaim(bool isTaken, bool isOwed) {
    claim_->setLabel(isTaken ? tr("kit.claimed") : tr("kit.claim"));
    claim_->setEnabled(isOwed && !isTaken);
    if (isTaken) left_->stop();
  }

  // The chests that are still closed are the last ones.
  void showChests(i32 closed) {
    chests_->setText(outOf(closed, maxChests_));
    open_->setEnabled(closed > 0);
    List<Milestone> steps;
    for (const KillChestInfoData& step : killStep_)
      steps.push_back({.threshold = static_cast<double>(step.kills)});
    // Walks back from the last step. With steps at 10, 20 and 50 kills holding 1 chest each, 25
    // kills and 1 closed chest, 50 is not reached, 20 becomes Ready and uses up the chest, and 10
    // becomes Taken. A step of 2 chests with 1 still closed stays Ready. The loop compares i
    // before lowering it, so an empty list runs no step.
    i64 left = closed;
    for (std::size_t i = steps.size(); i-- > 0;) {
      if (kills_ < killStep_[i].kills) continue;
      steps[i].state = left > 0 ? Claim::Ready : Claim::Taken;
      left -= killStep_[i].chests;
    }
    steps_->show(static_cast<double>(kills_), steps);
  }

 private:
  void openChest() {
    // The request names no chest, so a tap on any milestone does the same as the button. After the
    // success message, showChests sets the button by the number still closed.
    CG_RECEIVE_KILL_CHEST_BONUS();
    lockUntil(GC_RECEIVE_KILL_CHEST_BONUS_SUCCESS, {open_});
  }

  i64 kills_ = 0;
  i32 maxChests_ = 0;
  List<KillChestInfoData> killStep_;
  SimpleLabel *today_ = nullptr, *toNext_ = nullptr, *chests_ = nullptr;
  MilestoneBar* steps_ = nullptr;
  GButton *open_ = nullptr, *claim_ = nullptr;
  GLabel *rank_ = nullptr, *lastRank_ = nullptr;
  GList *rewards_ = nullptr, *lastRewards_ = nullptr;
  Countdown* left_ = nullptr;
};

class KillWindow final : public TabWindow {
 public:
  KillWindow() { offsetX = 10; }

 private:
  void initialize() override {
    ranks_ = addTable<KillRankData>({4, 6, 364, 496}, {{"kill.rank", 87, placeOf(&KillRankData::rank)},
                                                       {"kill.level", 87, lordLevelOf(&KillRankData::level)},
                                                       {"kill.name", 180, &KillRankData::playerName}});
    details_ = put({376, 6}, make<KillDetailsPanel>(this));
    asks(CG_REQUEST_KILL_RANK, GC_KILL_RANK, &KillWindow::fill, Opens::WithAnswer);
    hears(GC_RECEIVE_KILL_CHEST_BONUS_SUCCESS, &KillWindow::onChestOpened);
    // Marks the reward as claimed and stops the countdown without asking for the ranking again.
    hears(GC_RECEIVE_KILL_RANK_BONUS_SUCCESS, [this] { details_->showClaim(true, true); });
  }

  void fill(const Of<GC_KILL_RANK>& reply) {
    showRanking(*ranks_, reply.ranks);
    details_->updateView(reply);
  }

  void onChestOpened(const Of<GC_RECEIVE_KILL_CHEST_BONUS_SUCCESS>& chest) {
    // The name sent with the message takes precedence; the one derived from the bonus type serves
    // only when it is empty.
    const Goods goods(BonusInfoData{static_cast<i16>(chest.bonusType), chest.bonusNumber});
    TipManager::bubble(tr("kill.found", chest.ItemName.empty() ? goods.name() : chest.ItemName,
                          numberToText(chest.bonusNumber)),
                       this, {.color = Ink::GOOD});
    details_->showChests(chest.leftCount);
  }

  Table<KillRankData>* ranks_ = nullptr;
  KillDetailsPanel* details_ = nullptr;
};

const ViewClass<KillWindow> killWindow{WindowType::WINDOW_KILL};
const TabGroup officialGroup{WindowType::GROUP_OFFICIAL,
                             {WindowType::WINDOW_KILL, WindowType::WINDOW_OFFICIAL,
                              WindowType::WINDOW_PLAYER_KILLING, WindowType::WINDOW_ATTACK_CITY}};

}  // namespace
}  // namespace game
