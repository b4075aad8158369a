// Gift bags that are on sale for a limited time after the player has reached a level.
#include "game/component/kit.h"
#include "game/module/rewards/common/reward_parts.h"
#include "game/net/message/lvllimitsale.h"
#include "game/service/paid_action.h"

namespace game {
namespace {

using namespace LvllimitsaleCGMessage;
using namespace LvllimitsaleGCMessage;

// All bags share one clock type and differ by the bag id. Their countdowns can thus run side by
// side, and a row can find its clock from the bag alone.
ClockKey clockOfBag(i32 bagID) { return {ClockType::CLOCK_LVGIFTTIME_BASE, i64{bagID}}; }

// A row only listens to the clock of its bag. LvLiftWindow adds and removes the clocks.
struct LvItem final : RowOf<LimitBonusBagBriefData> {
  LvItem() { setSize(888, 110); }
  GImage* ground = addPanel({0, 0, 888, 110}, Panel::Card);
  GImage* parcel = addImage({16, 7, 96, 96}, "gift_parcel");
  GLabel* title = addLabel({128, 18, 340, 36}, {}, {.style = Looks::HEADING, .shrinks = true});
  GImage* dial = addImage({128, 62, 28, 28}, "icon_time");
  GLabel* left = addLabel({164, 61, 240, 30}, {}, {.style = Looks::VALUE});
  Amount* price = addAmount({490, 40, 180}, {.style = Looks::AMOUNT, .align = Align::Right});
  // The answer to this request is the message that opens LvGiftRewardWindow.
  GButton* look =
      addButton({700, 28}, "LvLiftWindow.look", [this] { CG_GET_LIMIT_SALE_BAG_DELTAIL(item()->bagID); });
  // Holds the row's clock callbacks apart from the life of the row, so that they can be ended
  // whenever the row gets another bag.
  Lifetime ticks{*this};

  void fill(const LimitBonusBagBriefData& bag) override {
    title->setText(tr("LvLiftWindow.bagOfLevel", bag.bagLvl));
    price->show(CapitalType::GOLD, bag.cost);
    // Undoes the lock that the end callback of an earlier bag may have left on this row.
    look->setEnabled(true);
    // Must precede the new registration. Otherwise the clock of the previous bag would keep
    // writing its time into this row.
    ticks.endAll();
    const ClockKey clock = clockOfBag(bag.bagID);
    TimerManager::getClock(clock, true)
        ->registCallBack(
            &ticks,
            [this] {
              left->setText(tr("NewHand.activityEnd"));
              look->setEnabled(false);
            },
            [this, clock] { left->setText(shortTimeLeft(clock)); });
  }
};

class LvLiftWindow final : public TabWindow {
  void initialize() override {
    addTitle({120, 14, 700, 48}, "LvLiftWindow.banner");
    addPanel({12, 72, 916, 464});
    bags_ = addList<LvItem>({26, 84, 888, 440}, {.gap = 5, .selectable = false});
    asks(CG_SHOW_LIMIT_SALE_BAG_PANEL, GC_LIMIT_SALE_PANEL, [this](const Of<GC_LIMIT_SALE_PANEL>& panel) {
      dropClocks();
      // The clocks are added before setItems because the rows look them up while they are filled.
      // A negative remaining time is raised to 0.
      for (const auto& bag : panel.bags)
        TimerManager::addClock(clocks_.emplace_back(clockOfBag(bag.bagID)), std::max(bag.lastTime, 0));
      bags_->setItems(panel.bags);
    });
  }

  void dropClocks() {
    // The exchange leaves clocks_ empty before the removal starts, so a key is not removed twice
    // and a call without clocks does nothing. Bags that are absent from the new answer lose their
    // clocks here as well.
    for (const ClockKey& clock : std::exchange(clocks_, {})) TimerManager::removeClock(clock);
  }

  GList* bags_ = nullptr;
  List<ClockKey> clocks_;
};

// Shows one bag with its contents and its price. The end of the time, a successful purchase and a
// bag that has already run out all lead through closeDialog back to the list of bags.
class LvGiftRewardWindow final : public DialogFlat {
 public:
  LvGiftRewardWindow()
      : DialogFlat(
            {.title = "LvLiftWindow.nowTimeGift", .width = 545, .height = 328, .closesOutside = false}) {}

  // The dialog has its own countdown, so the countdown of a bag shown earlier cannot close it.
  void fill(const Of<GC_LIMIT_SALE_BAG_DELTAIL>& detail) {
    // Kept for the buy button, which reads the id when it is pressed.
    bagID_ = detail.bag.bagID;
    rewards_->setItems(detail.bag.bonus);
    price_->showCost(CapitalType::GOLD, detail.bag.cost);
    left_->start(detail.bag.lastTime);
    if (detail.bag.lastTime <= 0) closeDialog();
  }

 private:
  void initialize() override {
    addIcon({8, 54, 529, 266}, ResourcePath::getBackgrounds("hourrewardBg"));
    rewards_ = addRewards({30, 84, 485, 90}, Align::Center);
    addPanel({90, 192, 365, 42}, Panel::Plate);
    addImage({108, 199, 28, 28}, "icon_time");
    left_ = addCountdown({144, 198, 150, 30}, ClockType::CLOCK_LVGIFTTIME_BASE, {.style = Looks::VALUE},
                         &LvGiftRewardWindow::closeDialog);
    price_ = addAmount({300, 198, 136}, {.align = Align::Right});
    addButton({188, 250}, "LvLiftWindow.buyGoto",
              [this] { buy(whileOpen(), ConsumeType::LV_GIFTBUY, {bagID_}); });
    hears(GC_BUY_LIMIT_SALE_BAG_SUCCESS, &LvGiftRewardWindow::closeDialog);
  }

  // Without the stop, the countdown of a closed dialog could still reach its end, call closeDialog
  // and bring up the list of bags unasked.
  void onClose() override { left_->stop(); }

  void closeDialog() override {
    hide();
    WindowManager::showWindow(WindowType::WINDOW_LVGIFT);
  }

  i32 bagID_ = 0;
  GList* rewards_ = nullptr;
  Countdown* left_ = nullptr;
  Amount* price_ = nullptr;
};

const ViewClass<LvLiftWindow> lvLiftWindow{WindowType::WINDOW_LVGIFT};
const TabGroup lvgiftGroup{WindowType::GROUP_LVGIFT, {WindowType::WINDOW_LVGIFT}};
// The detail message itself opens the dialog and is handed to fill, so the dialog sends no request
// of its own.
const ViewClass<LvGiftRewardWindow> lvGiftRewardWindow{
    WindowType::WINDOW_LVREWARD, opensOn(GC_LIMIT_SALE_BAG_DELTAIL, &LvGiftRewardWindow::fill)};

}  // namespace
}  // namespace game
