// The rewards for the enemies that the player has killed today.
#include "framework/util/number_formatter.h"
#include "game/component/kit.h"
#include "game/component/level_bar.h"
#include "game/model/capital_type.h"
#include "game/module/rewards/common/reward_parts.h"
#include "game/net/message/engage.h"

namespace game {
namespace {

using namespace EngageCGMessage;
using namespace EngageGCMessage;

// One card in the list of rewards. The list fills it through fill, and the card's button claims
// the reward that the row holds.
struct ReWardItem final : RowOf<ClearanceInfoData> {
  ReWardItem() { setSize(RewardCard::WIDTH, RewardCard::HEIGHT); }
  // The callback asks for item() at the tap and not here, because the row has no data yet while
  // its members are being built.
  RewardCard* card = put({}, make<RewardCard>([this] { CG_REWARD_CLEARANCE(item()->headId); }));

  void fill(const ClearanceInfoData& reward) override {
    card->icon->setSource(ResourcePath::getHeroHeadImage(reward.headId));
    // The text joins the currency name and the rounded amount, so a count of 50 gives the name
    // followed by " +50". claimOf turns the server's state into the state of the claim button.
    card->show(
        reward.name,
        CapitalType::getName(CapitalType::ALL_GOLD) + " +" + NumberFormatter::formatRound(reward.count),
        claimOf(reward.state), true);
  }
};

// Shows today's total, the levels it reaches and the rewards for them. One panel message supplies
// all of this, and fill spreads it over the widgets.
class ReWardWindow final : public TabWindow {
  // The list is exactly this many cards wide. Further rewards are reached with its arrows.
  static constexpr int A_PAGE = 4;

  void initialize() override {
    addPanel({12, 8, 916, 50}, Panel::Raised);
    today_ = addPair({30, 19}, "rewardWindow.today");
    addLabel({560, 18, 200, 30}, "rewardWindow.lblTimeLp",
             {.style = Looks::CAPTION, .align = Align::Right, .shrinks = true});
    left_ = addCountdown({772, 18, 150, 30}, ClockType::CLOCK_RWWARD_LT, {.style = Looks::GOOD});
    levels_ = put({40, 74}, make<LevelBar>(780.f));
    levels_->setIcon(CapitalType::getIcon(CapitalType::GOLD));
    addImage({850, 60, 56, 56}, "milestone_chest", {.touchable = false});
    rewards_ =
        addList<ReWardItem>({62, 142, A_PAGE * RewardCard::WIDTH, RewardCard::HEIGHT},
                            {.kind = ListLayout::Kind::Horizontal, .selectable = false, .arrows = true});
    asks(CG_CLEARANCE_PANEL, GC_CLEARANCE_PANEL, &ReWardWindow::fill);
    // This notice only shows a bubble with the gold gained. It leaves the total, the level bar and
    // the cards as they are.
    hears(GC_ADD_MOUNT_NOTICE, [](const Of<GC_ADD_MOUNT_NOTICE>& gain) {
      TipManager::bubble(CapitalType::getName(CapitalType::ALL_GOLD) + "+" + std::to_string(gain.amount),
                         nullptr, {.size = 25, .color = Ink::WARNING, .bold = true});
    });
  }

  void fill(const Of<GC_CLEARANCE_PANEL>& panel) {
    today_->setText(std::to_string(panel.curCaliber));
    left_->start(panel.leftTime);
    // Builds a new list from the iterator range, because the bar takes its own list type for the
    // levels. The total is passed beside it to set the progress.
    levels_->show({panel.calibers.begin(), panel.calibers.end()}, panel.curCaliber);
    // Claimed rewards move behind the others, so that the cards which still matter come into view
    // first. With states claimed, claimable and claimed, the claimable card takes the first place.
    rewards_->setItems(finishedLast(
        panel.infoes, [](const ClearanceInfoData& reward) { return reward.state == RewardState::CLAIMED; }));
  }

  SimpleLabel* today_ = nullptr;
  Countdown* left_ = nullptr;
  LevelBar* levels_ = nullptr;
  GList* rewards_ = nullptr;
};

const ViewClass<ReWardWindow> reWardWindow{WindowType::WINDOW_REWARD};
const TabGroup rewardGroup{WindowType::GROUP_REWARD, {WindowType::WINDOW_REWARD}};

}  // namespace
}  // namespace game
