#include "game/component/help_button.h"
#include "game/component/kit.h"
#include "game/component/markers.h"
#include "game/component/prize_lights.h"
#include "game/module/events/prizes.h"
#include "game/module/events/timed_activity.h"
#include "game/net/message/prizepool.h"

namespace game {
namespace {
using namespace PrizepoolCGMessage;
using namespace PrizepoolGCMessage;
using namespace DrawPhase;

// The border cells of a board of six by four cells, clockwise from the upper left corner.
constexpr auto CELLS = [] {
  constexpr int GRID[][2] = {{0, 0}, {1, 0}, {2, 0}, {3, 0}, {4, 0}, {5, 0}, {5, 1}, {5, 2},
                             {5, 3}, {4, 3}, {3, 3}, {2, 3}, {1, 3}, {0, 3}, {0, 2}, {0, 1}};
  std::array<Point, std::size(GRID)> places{};
  for (std::size_t i = 0; i < places.size(); ++i) places[i] = {150.f * GRID[i][0], 130.f * GRID[i][1]};
  return places;
}();

struct JackpotItem final : SlotCell<PrizePoolBonusData> {
  JackpotItem() : SlotCell(142, 122) {}
  bool isGone(const PrizePoolBonusData& prize) const override { return prize.rewardState != 0; }
};

// A prize pool. Each prize can be won once, until the pool is empty.
class JackPotActivityWindow final : public TabWindow {
 public:
  JackPotActivityWindow() : TabWindow({.textures = "jackpot", .textureID = WindowType::GROUP_JACKPOT}) {}

  void fill(const Of<GC_PRIZE_POOL_PANEL>& pool) {
    pool_ = pool;
    List<PrizePoolBonusData> shown = pool.rewards;
    const auto drawn = static_cast<std::size_t>(pool.prizeIndex);
    // The server marks the drawn prize as won at once. The mark is removed here, because it would reveal the
    // result before the light stops.
    if (pool.state != STATE_BEGIN && drawn < shown.size()) shown[drawn].rewardState = 0;
    prizes_->setItems(shown);
    lights_->cover(*prizes_);
    countActivity(*left_, pool.countDown);
    owned_->setText(std::to_string(pool.leftCoin));
    cost_->setText(std::to_string(pool.coinCost));
    draw_->setLabel(pool.state == STATE_BEGIN ? tr("Tiger.btn") : tr("Tiger.btn2"));
    const bool isComplete = std::ranges::none_of(
        pool.rewards, [](const PrizePoolBonusData& prize) { return prize.rewardState == 0; });
    complete_->setVisible(isComplete);
    if (pool.state == STATE_RECEIVE_ANIMATE) help_->helpBox()->setVisible(false);
    draw_->setEnabled(false);
    // When the pool is empty, no draw is possible, but the last prize can still be claimed.
    const bool mayPress = pool.state != STATE_BEGIN || !isComplete;
    lights_->follow(pool.state, pool.prizeIndex, [this, mayPress] { draw_->setEnabled(mayPress); });
  }

 private:
  void initialize() override {
    constexpr Rect BOARD{24, 12}, INSIDE{180, 146, 580, 244};
    addImage({0, 0, 940, 540}, "jackpot_bg");
    prizes_ = addMarkers<JackpotItem>(BOARD, CELLS);
    addPanel(INSIDE, Panel::Inset);
    owned_ = addPair({204, 162, 250}, "JackPot.ownCoupon");
    cost_ = addPair({204, 194, 250}, "JackPot.costCoupon");
    left_ = addCountdown({460, 162, 230, 30}, ClockType::CLOCK_JACKPOT_DESC,
                         {.says = tr("rewardWindow.lblTimeLp") + ": {0}", .align = Align::Right},
                         [] { leaveEndedActivity(WindowType::GROUP_JACKPOT); });
    help_ = addHelp({702, 156}, 69, "JackPot.helpDesc");
    addLabel({190, 232, 560, 56}, "JackPot.title", {.style = Looks::HEADLINE, .align = Align::Center});
    draw_ = addButton({386, 316}, "Tiger.btn",
                      [this] { CG_PRIZE_POOL(pool_.intentionId, drawOption(pool_.state)); });
    complete_ = addStamp({610, 318}, "JackPot.complete");
    complete_->setVisible(false);
    lights_ = put({}, make<PrizeLights>());
  }

  Of<GC_PRIZE_POOL_PANEL> pool_;
  Markers* prizes_ = nullptr;
  PrizeLights* lights_ = nullptr;
  SimpleLabel *owned_ = nullptr, *cost_ = nullptr;
  Countdown* left_ = nullptr;
  HelpButton* help_ = nullptr;
  GButton* draw_ = nullptr;
  Group* complete_ = nullptr;
};

const ViewClass<JackPotActivityWindow> jackPotActivityWindow{
    WindowType::WINDOW_JACKPOT, opensOn(GC_PRIZE_POOL_PANEL, &JackPotActivityWindow::fill)};
const TabGroup jackpotGroup{WindowType::GROUP_JACKPOT, {WindowType::WINDOW_JACKPOT}, {.texture = "jackpot"}};

}  // namespace
}  // namespace game
