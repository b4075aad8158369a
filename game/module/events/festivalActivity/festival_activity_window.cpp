/*
 * Shows the festival panel that the server sends and lets the player open the chests earned. Each
 * GC_FESTIVAL_INTENTION message goes through inOrder, which puts its fields in place, and then to
 * fill, which sets the texts, the tiers and the number of chests. openChest sends CG_DRAW_CHEST
 * with the id kept from the last panel and leaves the number as it is; the next panel brings the
 * new one. The widgets are made in initialize, which must run before fill.
 */
#include "engine/codec/json.h"
#include "engine/controls/touch_tools.h"
#include "framework/util/number_formatter.h"
#include "game/component/kit.h"
#include "game/component/milestone_bar.h"
#include "game/module/rewards/common/reward_parts.h"
#include "game/net/message/intention_lottery.h"

namespace game {
namespace {

using IntentionGCMessage::GC_FESTIVAL_INTENTION;

// The server may send three pairs of fields in swapped order. The contents show which field is which.
Of<GC_FESTIVAL_INTENTION> inOrder(Of<GC_FESTIVAL_INTENTION> panel) {
  // The shorter text is taken as the title; texts of equal length stay where they are.
  if (panel.title.size() > panel.brief.size()) std::swap(panel.title, panel.brief);
  // A timer title made of digits alone is really the icon. The test for an empty text is needed
  // because find_first_not_of also returns npos when there is nothing to search.
  if (!panel.timerTitle.empty() && panel.timerTitle.find_first_not_of("0123456789") == Text::npos)
    std::swap(panel.timerTitle, panel.festivalItemIcon);
  // Adds up the chests of every tier that the items reach. With tiers of 10 items for 1 chest and
  // 20 items for 2, a panel with chestLeft 25 and festivalItemCount 3 is swapped: 3 items earn 0
  // chests, fewer than 25, while 25 items earn 3, enough for the 3 left. If the swapped reading
  // does not fit either, the fields stay as sent.
  const auto earnedBy = [&](i32 items) {
    i64 chests = 0;
    for (const FestivalChestInfoData& tier : panel.chests)
      if (items >= tier.itemAmount) chests += tier.chestAmount;
    return chests;
  };
  // The number of chests left cannot exceed the number that the player's items have earned.
  if (!panel.chests.empty() && panel.chestLeft > earnedBy(panel.festivalItemCount) &&
      panel.festivalItemCount <= earnedBy(panel.chestLeft))
    std::swap(panel.chestLeft, panel.festivalItemCount);
  return panel;
}

// The festival's item earns chests in several tiers. The player opens one chest per tap, or holds the button
// to open them quickly.
class FestivalActivityWindow final : public TabWindow {
 public:
  FestivalActivityWindow() : TabWindow({.textureID = 4}) {}

  void fill(const Of<GC_FESTIVAL_INTENTION>& told) {
    const Of<GC_FESTIVAL_INTENTION> panel = inOrder(told);
    intentionId_ = panel.intentionId;
    chestLeft_ = panel.chestLeft;
    title_->setText(panel.title);
    brief_->setText(panel.brief);
    icon_->setSource(ResourcePath::getFestivalIcon(panel.festivalItemIcon));
    item_->setTitle(panel.festivalItemName);
    item_->setText(std::to_string(panel.festivalItemCount));
    showTiers(panel);
    chests_->setText("x" + std::to_string(chestLeft_));
    open_->setEnabled(chestLeft_ > 0);
    if (isTimed_) return;  // only the first panel after opening starts the countdown
    isTimed_ = true;
    timerTitle_->setText(panel.timerTitle);
    left_->start(panel.leftTime);
  }

 private:
  static constexpr i32 HERO = 20032;
  // The bar takes at most this many tiers. showTiers drops the rest, though inOrder counts them
  // all.
  static constexpr std::size_t TIERS = 5;

  void initialize() override {
    addPanel({12, 12, 916, 62}, Panel::Raised);
    icon_ = addIcon({24, 16, 54, 54});
    item_ = addPair({90, 28, 380}, Text());
    timerTitle_ =
        addLabel({500, 28, 240, 30}, {}, {.style = Looks::CAPTION, .align = Align::Right, .shrinks = true});
    left_ = addCountdown({752, 28, 170, 30}, ClockType::CLOCK_ACTIVITY_FESTIVAL, {.style = Looks::VALUE});

    addPanel({12, 84, 916, 158});
    tiers_ = addMilestones({40, 104, 870});

    addIcon({0, 276, 260, 244}, ResourcePath::getHeroHalfImage(HERO))->setTouchable(false);
    addPanel({262, 256, 290, 264}, Panel::Card);
    open_ = addPictureButton({317, 266, 180, 180}, "js-baoxiangda", &FestivalActivityWindow::openChest, {},
                             {.name = "btn_festivalChest"});
    repeatWhileHeld(open_, this, &FestivalActivityWindow::openChest, 1000, 100);
    chests_ = addLabel({272, 398, 270, 44}, {}, centredLine(Looks::HEADLINE));
    // The label covers y 398 to 442, inside the button's 266 to 446, so it must let taps through
    // to the button.
    chests_->setTouchable(false);
    addLabel({272, 456, 270, 50}, "FestivalActivity.hold", {.style = Looks::HINT, .align = Align::Center});

    addPanel({562, 256, 366, 264});
    title_ = addTitle({572, 264, 346, 42}, {});
    brief_ = addText({578, 314, 334, 196}, {}, {.style = Looks::SMALL, .html = true});
  }

  void onClose() override {
    // Lets the first panel after the next opening start the countdown again.
    isTimed_ = false;
    left_->stop();
    brief_->setText({});
  }

  void showTiers(const Of<GC_FESTIVAL_INTENTION>& panel) {
    const Text chest = writeJson(Value::table({{"icon", "chest_4"}, {"name", tr("FestivalActivity.chest")}}));
    List<Milestone> tiers;
    // With 25 items, tiers of 10 and 20 are shown as taken and a tier of 50 as not yet reached.
    for (const FestivalChestInfoData& tier : panel.chests)
      if (tiers.size() < TIERS)
        tiers.push_back({.threshold = static_cast<double>(tier.itemAmount),
                         .state = panel.festivalItemCount >= tier.itemAmount ? Claim::Taken : Claim::NotYet,
                         .rewards = {{Goods::ITEM, tier.chestAmount, chest}},
                         .caption = NumberFormatter::formatRound(tier.itemAmount)});
    tiers_->show(panel.festivalItemCount, tiers);
  }

  void openChest() {
    // A held button calls this repeatedly, so the count is tested here as well as through the
    // enabled state.
    if (chestLeft_ > 0) IntentionCGMessage::CG_DRAW_CHEST(intentionId_);
  }

  i32 intentionId_ = 0, chestLeft_ = 0;
  bool isTimed_ = false;
  GIcon* icon_ = nullptr;
  SimpleLabel* item_ = nullptr;
  GLabel *timerTitle_ = nullptr, *chests_ = nullptr, *title_ = nullptr, *brief_ = nullptr;
  Countdown* left_ = nullptr;
  MilestoneBar* tiers_ = nullptr;
  GButton* open_ = nullptr;
};
const ViewClass<FestivalActivityWindow> festivalActivityWindow{
    WindowType::WINDOW_FESTIVAL_ACTIVITY, opensOn(GC_FESTIVAL_INTENTION, &FestivalActivityWindow::fill)};
const TabGroup festivalActivityGroup{WindowType::GROUP_FESTIVAL_ACTIVITY,
                                     {WindowType::WINDOW_FESTIVAL_ACTIVITY}};

}  // namespace
}  // namespace game
