/*
 * A dialog that lists reward tiers in four panels, one of which is split again into three season
 * tabs. Choosing a panel sends a request, and fill shows the reply. Choosing a season tab sends
 * nothing: showSeason picks its tiers from the rewards that fill has stored. The heading and the
 * season tabs share the space above the list, so only one of them is visible at a time.
 */
#include "game/component/kit.h"
#include "game/component/reward_tier.h"
#include "game/net/message/crossjiuding.h"

namespace game {
namespace {

using namespace CrossjiudingCGMessage;
using namespace CrossjiudingGCMessage;
using Tier = CrossJiuDingRewardInfoMsgData;

// Supplies only a name and the rewards of each tier, and RewardTierRow does the drawing.
struct CrossJiudingWarRewardRenderer final : RewardTierRow<Tier> {
  static constexpr float WIDTH = 840;
  CrossJiudingWarRewardRenderer() : RewardTierRow({.width = WIDTH, .height = 100}) {}
  RewardTier describe(const Tier& tier) override {
    return {.name = tier.rewardName, .rewards = tier.bonusInfos};
  }
};

// Lists the rewards of the war. The server sends them by mail, so there is no claim button.
class CrossJiudingWarRewardWindow final : public DialogFlat {
 public:
  CrossJiudingWarRewardWindow()
      : DialogFlat({.title = "CrossJiudingWar.rewardHelpTitle",
                    .width = 1080,
                    .height = 620,
                    .textures = "crossJiudingWar",
                    .textureID = WindowType::WINDOW_CROSS_JIUDING_REWARD,
                    .releasesTextures = true}) {}

 private:
  void initialize() override {
    panels_ = addTabs({20, 64, 176, 60},
                      {"CrossJiudingWar.totalCityBtn", "CrossJiudingWar.dailyBtn",
                       "CrossJiudingWar.attackBtn", "CrossJiudingWar.seasonRewardBtn"},
                      [](int tab) { CG_CROSS_JIUDING_REWARD_PANEL(tab + 1); }, {.column = true, .gap = 8});
    addImage({20, 350}, "flagBg");
    heading_ = addLabel({210, 74, CrossJiudingWarRewardRenderer::WIDTH}, {},
                        {.style = Looks::SMALL, .align = Align::Center, .shrinks = true});
    seasons_ = addTabs({210, 62, 180, 48},
                       {"CrossJiudingWar.oneBtn", "CrossJiudingWar.twoBtn", "CrossJiudingWar.threeBtn"},
                       &CrossJiudingWarRewardWindow::showSeason);
    tiers_ = addList<CrossJiudingWarRewardRenderer>({210, 118, CrossJiudingWarRewardRenderer::WIDTH, 436},
                                                    {.gap = 5, .selectable = false});
    addLabel({210, 572, CrossJiudingWarRewardRenderer::WIDTH}, "CrossJiudingWar.mailTip",
             {.style = Looks::HINT, .align = Align::Center, .shrinks = true});
    addHelp({24, 8}, 154, "CrossJiudingWar.rewardHelpTitle", Align::Left);
    // Panel 1 belongs to tab 0, the one that onOpen selects, so the selected tab and the first
    // reply agree.
    asks([] { CG_CROSS_JIUDING_REWARD_PANEL(1); }, GC_CROSS_JIUDING_REWARD_PANEL,
         &CrossJiudingWarRewardWindow::fill);
  }

  // Both rows of tabs return to the start, because they could still stand where the player left
  // them.
  void onOpen() override {
    panels_->setSelectedIndex(0);
    seasons_->setSelectedIndex(0);
  }

  void fill(const Of<GC_CROSS_JIUDING_REWARD_PANEL>& panel) {
    const bool isSeason = panel.panelType == JiuDingRewards::SEASON;
    heading_->setVisible(!isSeason);
    seasons_->setVisible(isSeason);
    // Must be stored before showSeason is called, as that reads the field and not the message.
    rewards_ = panel.rewards;
    // Uses the season tab that is selected now, so a new reply does not move the player to another
    // one.
    if (isSeason) return showSeason(seasons_->selectedIndex());
    heading_->setText(chosenText("CrossJiudingWar.rewardTip", panel.panelType, {}));
    tiers_->reset();
    tiers_->setItems(rewards_);
  }

  // The server lists the first tier of each of the three tabs, then the second tier of the first two tabs.
  void showSeason(int tab) {
    constexpr std::size_t TABS = 3;
    List<Tier> tiers;
    // With five rewards, tab 0 takes entries 0 and 3, tab 1 takes 1 and 4, and tab 2 takes only 2,
    // since 5 is past the limit of 2 * 3 - 1. The smaller of limit and size also covers a shorter
    // or empty list.
    for (auto at = static_cast<std::size_t>(tab); at < std::min(rewards_.size(), 2 * TABS - 1); at += TABS)
      tiers.push_back(rewards_[at]);
    tiers_->reset();
    tiers_->setItems(tiers);
  }

  Tabs *panels_ = nullptr, *seasons_ = nullptr;
  GLabel* heading_ = nullptr;
  GList* tiers_ = nullptr;
  // The rewards of the last reply, whichever panel it was for.
  List<Tier> rewards_;
};

const ViewClass<CrossJiudingWarRewardWindow> rewardWindow{WindowType::WINDOW_CROSS_JIUDING_REWARD, STAYS};

}  // namespace
}  // namespace game
