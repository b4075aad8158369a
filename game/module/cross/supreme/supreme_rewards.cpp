/*
 * Shows the tournament's reward tiers in two tabs, the player's own and the country's, and claims
 * the reward of the selected tab. The panel message fills both lists and stores one claim state
 * per tab. The claim button follows the state of the selected tab, so it is refreshed after a tab
 * change, a new panel and the answer to a claim. SELF and COUNTRY serve as tab index, array index
 * and reward type in the request, so these must stay equal.
 */
#include "game/component/kit.h"
#include "game/component/managers/screen_manager.h"
#include "game/component/reward_tier.h"
#include "game/service/supreme_model_locator.h"

namespace game {
namespace {

using namespace CrosssupremeclientCGMessage;
using namespace CrosssupremeclientGCMessage;
using namespace SupremeRewardState;
using namespace SupremeRewardType;

// A tier and its rewards.
struct SupremeRewardItem : RewardTierRow<RewardLevelInfoData> {
  SupremeRewardItem() : RewardTierRow({.width = 510, .height = 73}) {}
  RewardTier describe(const RewardLevelInfoData& level) override {
    return {.name = tr("Supreme.anyTier", level.level),
            .note = level.num > 0 ? tr("Supreme.places", level.num) : Text(),
            .rewards = level.rewardList};
  }
};

// Country rows word the number of places differently and colour the note by the flag that
// showReward keeps in the model.
struct SupremeCountryRewardItem final : SupremeRewardItem {
  RewardTier describe(const RewardLevelInfoData& level) override {
    RewardTier tier = SupremeRewardItem::describe(level);
    if (level.num > 0) tier.note = tr("Supreme.countryPlaces", level.num);
    tier.noteColor = supreme().isCanFitchCountryReward ? Ink::GOOD : Ink::HINT;
    return tier;
  }
};

class SupremeRewardWindow final : public DialogFlat {
 public:
  SupremeRewardWindow()
      : DialogFlat({.title = "Supreme.rewards",
                    .width = 960,
                    .height = 600,
                    .textureID = ScreenType::SUPREME_SCREEN}) {}

  // Accepts none, one or two entries in either order. If the only entry is the country's, the swap
  // leaves own null and moves the entry to country.
  void showReward(const Of<GC_CROSS_SUPREME_REWARDS_PANEL>& panel) {
    const ParticipantRewardsInfoData *own = nullptr, *country = nullptr;
    if (!panel.rewards.empty()) own = &panel.rewards[0];
    if (panel.rewards.size() > 1) country = &panel.rewards[1];
    if (own && own->type != SELF) std::swap(own, country);
    // Stands in for a missing entry, so that its tab gets a default state and an empty list.
    const ParticipantRewardsInfoData none;
    states_[SELF] = (own ? *own : none).state;
    states_[COUNTRY] = (country ? *country : none).state;
    // Must be set before the country list gets its items, because their rows read it in describe.
    supreme().isCanFitchCountryReward = states_[COUNTRY] == CLAIMABLE || states_[COUNTRY] == EARNED;
    lists_[SELF]->setItems((own ? *own : none).rewardLevelInfo);
    lists_[COUNTRY]->setItems((country ? *country : none).rewardLevelInfo);
    freshCanClickState();
  }

 private:
  void initialize() override {
    addIcon({6, 356, ResourcePath::HALF_IMAGE_WIDTH_6, ResourcePath::HALF_IMAGE_HEIGHT_6},
            ResourcePath::getHeroHalfImage(20062));
    addIcon({954, 356, ResourcePath::HALF_IMAGE_WIDTH_6, ResourcePath::HALF_IMAGE_HEIGHT_6},
            ResourcePath::getHeroHalfImage(20074))
        ->setScaleX(-1);
    addPanel({206, 112, 548, 414}, Panel::Window);
    tabs_ =
        addTabs({246, 62, 230, 46}, {"Supreme.self", "Supreme.country"}, [this] { freshCanClickState(); });
    constexpr Rect PLACE{225, 121, 510, 397};
    lists_[SELF] = tabs_->setPage(SELF, addList<SupremeRewardItem>(PLACE, {.gap = 7, .selectable = false}));
    lists_[COUNTRY] =
        tabs_->setPage(COUNTRY, addList<SupremeCountryRewardItem>(PLACE, {.gap = 7, .selectable = false}));
    claim_ = addButton({395, 534, 170, 54}, "Supreme.getReward",
                       [this] { CG_CROSS_SUPREME_REWARDS_GET(static_cast<i8>(tabs_->selectedIndex())); },
                       {.enabled = false});
    hears(GC_CROSS_SUPREME_REWARDS_GET, [this](const Of<GC_CROSS_SUPREME_REWARDS_GET>& claimed) {
      // The comparison gives 0 or 1, so the index stays inside the array whatever type arrives.
      states_[claimed.rewardType == COUNTRY] = claimed.state;
      freshCanClickState();
    });
  }

  // Reopening returns to the player's own tab, so the button has to be matched to that tab's
  // state.
  void onOpen() override {
    tabs_->setSelectedIndex(SELF);
    freshCanClickState();
  }
  // Requests the schedule again once the window is closed.
  void closeDialog() override {
    close();
    CG_CROSS_SUPREME_SCHEDULE();
  }
  void freshCanClickState() { claim_->setEnabled(states_[tabs_->selectedIndex()] == CLAIMABLE); }

  i8 states_[2]{};
  Tabs* tabs_ = nullptr;
  GList* lists_[2]{};
  GButton* claim_ = nullptr;
};

const ViewClass<SupremeRewardWindow> supremeRewardWindow{
    WindowType::WINDOW_SUPREME_REWARD, NOT_MODAL,
    opensOn(GC_CROSS_SUPREME_REWARDS_PANEL, &SupremeRewardWindow::showReward,
            {.when = [](const Of<GC_CROSS_SUPREME_REWARDS_PANEL>&) {
              // A panel message that arrives on another screen does not open the window.
              return ScreenManager::currentScreen() == ScreenType::SUPREME_SCREEN;
            }})};

}  // namespace
}  // namespace game
