// The themed event's entrance page, its tiered rewards ("gears") and its wishing pool.
#include "engine/core/clock.h"
#include "game/component/goods_cell.h"
#include "game/component/kit.h"
#include "game/component/markers.h"
#include "game/component/prize_lights.h"
#include "game/component/task_row.h"
#include "game/module/events/zhuanti/themed_page.h"
#include "game/module/rewards/common/reward_parts.h"

namespace game {
namespace {

using namespace TreasureraiderCGMessage;
using namespace TreasureraiderGCMessage;
using namespace WindowType;

// Shows the event's entrance page, three tabs of tiered rewards and a prize pool with a running
// light. Each page requests a panel and redraws itself from the answer. The gear page also looks
// for claimable rewards and dispatches UPDATE_DANGWEI, from which the entrance page sets its red
// point. In the pool, panels and raffle answers write to the same lists, and isDrawing_ holds back
// their display until the light has stopped.
class ZhutiMainWindow final : public ThemedPage {
 public:
  ZhutiMainWindow() : ThemedPage(1141, 546, "bigbg") {}

 private:
  void initialize() override {
    hero_ = addIcon({30, 66, 490, 463});
    addPageTitle("Zhuanti.title");
    addHelp({24, 20}, 145, "Zhuanti.zhuantiHelp", Align::Left);
    // This page closes whatever onlyClaims() says, unlike the wish page, which stays open when it
    // is false.
    clock_ = addEventClock({640, 80}, ClockType::CLOCK_ZHUANTI_MAIN_CD, [this] { close(); });
    // This red point is kept because UPDATE_DANGWEI switches it; the points returned for the other
    // two entrances are not needed again here.
    gears_ = addEntrance(124, {"taskreward_di", "rwdj", "btn_eventGears"}, "Zhuanti.gears",
                         WINDOW_ZHUANTI_DANGWEI);
    addEntrance(258, {"xuyuan_bg", "xyhl", "btn_eventWishes"}, "Zhuanti.wishes", WINDOW_ZHUANTI_HAOLI);
    addEntrance(392, {"bbwy_di", "bbwy", "btn_eventDice"}, "Zhuanti.dice", WINDOW_ZHUANTI_SHAIZI);
    asks(CG_TREASURE_RAIDER_PANEL, GC_TREASURE_RAIDER_PANEL,
         [this](const Of<GC_TREASURE_RAIDER_PANEL>& panel) {
           clock_->start(panel.leftTime);
           clock_->tell(panel.extraInfo);
           hero_->setSource(ResourcePath::getHeroHalfImage(panel.heroImg));
         });
    hears(UPDATE_DANGWEI,
          [this](bool logIns, bool gold, bool kills) { gears_->setVisible(logIns || gold || kills); });
  }

  struct Entrance {
    // In this order: the picture of the button, the sign on its caption, and the name given to the
    // button.
    const char *scene = nullptr, *sign = nullptr, *button = nullptr;
  };
  // Adds an entrance and returns its red point, which is visible when the page behind it has something to
  // claim.
  GImage* addEntrance(float y, const Entrance& look, Words says, i32 page) {
    addPictureButton({600, y, 490, 126}, look.scene, [page] { WindowManager::setCurrentWindow(page); }, {},
                     {.name = look.button});
    Group* caption = addGroup({600, y});
    caption->addImage({20, 13, 100, 100}, look.sign);
    caption->addImage({130, 30, 340, 66}, "wenzi_hei");
    caption->addLabel({146, 38, 308, 50}, says, centredLine(Looks::HEADLINE));
    // The caption lies over the picture button, so it must let touches through, or the entrance
    // could not be pressed there.
    caption->setTouchable(false);
    return addRedPoint({1070, y - 4});
  }

  GIcon* hero_ = nullptr;
  EventClock* clock_ = nullptr;
  GImage* gears_ = nullptr;
};
const ViewClass<ZhutiMainWindow> zhutiMainWindow{WINDOW_ZHUANTI_MAIN, STAYS};

// ---- gears

struct DangweiItem final : TaskRow<TreasureRaiderGearRewardInfoMsgData> {
  DangweiItem() : TaskRow({.width = 800, .rewards = 2}) {}
  Task describe(const TreasureRaiderGearRewardInfoMsgData& gear) override {
    return {.title = gear.name,
            .text = gear.target + " " + ColorUtil::addHtmlColor(Ink::VALUE, gear.progress),
            .rewards = gear.bonusInfos,
            .state = claimOf(gear.rewardState)};
  }
  void claim(const TreasureRaiderGearRewardInfoMsgData& gear) override {
    CG_TREASURE_RAIDER_GEAR_REWARD(gear.id);
  }
};

class ZhutiDangweiWindow final : public ThemedPage {
 public:
  ZhutiDangweiWindow() : ThemedPage(1180, 640, "zhuanti_page") {}

 private:
  void initialize() override {
    addPageTitle("Zhuanti.gears");
    addHelp({24, 20}, 144, "Zhuanti.dangweiHelp", Align::Left);
    hero_ = addIcon({14, 130, 320, 302});
    addPanel({24, 420, 292, 120}, Panel::Plate);
    addLabel({34, 426, 272, 108}, "Zhuanti.weilingquDesc", {.style = Looks::SMALL, .align = Align::Center});
    clock_ = addEventClock({820, 88}, ClockType::CLOCK_ZHUANTI_DANGWEI_CD);
    tabs_ = addTabs({340, 80, 150, 48},
                    {"Zhuanti.zhuantiType1", "Zhuanti.zhuantiType2", "Zhuanti.zhuantiType3"}, [this] {
                      rows_->reset();
                      showTab();
                    });
    addPanel({332, 136, 824, 480});
    rows_ = addList<DangweiItem>({344, 146, 800, 460}, {.gap = 6, .selectable = false});
    asks(CG_TREASURE_RAIDER_GEAR_PANEL, GC_TREASURE_RAIDER_GEAR_PANEL, &ZhutiDangweiWindow::fill);
  }

  void onOpen() override {
    tabs_->setSelectedIndex(0);
    rows_->reset();
  }

  void fill(const Of<GC_TREASURE_RAIDER_GEAR_PANEL>& panel) {
    // The order login, gold, kill has to match the tabs, waits and the arguments of
    // UPDATE_DANGWEI, since they all go by the same position.
    gears_ = {panel.gearLogin, panel.gearGold, panel.gearKill};
    clock_->start(panel.leftTime);
    clock_->tell(panel.extraInfo);
    hero_->setSource(ResourcePath::getHeroHalfImage(panel.heroImg));
    showTab();
    std::array<bool, 3> waits{};
    for (std::size_t i = 0; i < waits.size(); ++i) {
      // With two claimable login rewards and none elsewhere, waits becomes {true, false, false}:
      // the first tab gets its red point, and the entrance page shows one too.
      waits[i] = std::ranges::count(gears_[i], RewardState::CLAIMABLE,
                                    &TreasureRaiderGearRewardInfoMsgData::rewardState) > 0;
      tabs_->setRedPoint(static_cast<int>(i), waits[i]);
    }
    NResponder::dispatch(UPDATE_DANGWEI, waits[0], waits[1], waits[2]);
  }
  // Needs a selected tab from 0 to 2, as the index goes straight into gears_. A change of tab uses
  // the lists kept from the last panel and sends no request; before the first panel they are
  // empty.
  void showTab() { rows_->setItems(gears_[tabs_->selectedIndex()]); }

  std::array<List<TreasureRaiderGearRewardInfoMsgData>, 3> gears_;
  GIcon* hero_ = nullptr;
  EventClock* clock_ = nullptr;
  Tabs* tabs_ = nullptr;
  GList* rows_ = nullptr;
};
const ViewClass<ZhutiDangweiWindow> zhutiDangweiWindow{WINDOW_ZHUANTI_DANGWEI, STAYS};

// ---- wishes

struct ZhuantiHaoliItem final : RowOf<TreasureRaiderWishRewardInfoMsgData> {
  static constexpr float SIZE = 104;
  ZhuantiHaoliItem() { setSize(SIZE, SIZE); }
  ItemIcon* icon = addItem({0, 0, SIZE, SIZE});
  GImage* taken = addImage({32, 28, 40, 40}, "tick");
  void fill(const TreasureRaiderWishRewardInfoMsgData& wish) override {
    // The icon is cleared for a wish without bonuses, so that a cell filled again does not keep
    // the earlier prize.
    wish.bonusInfos.empty() ? icon->clear() : icon->show(Goods(wish.bonusInfos.front()));
    taken->setVisible(wish.received != 0);
  }
};

// The pool: two rows of five prizes, over which the light runs.
class HaoloList final : public Group {
 public:
  void setItems(const List<TreasureRaiderWishRewardInfoMsgData>& wishes) {
    cells_->setItems(wishes);
    // Runs after the cells have their items, so that the light is laid over the current ones.
    lights_->cover(*cells_);
  }
  PrizeLights* lights() const { return lights_; }

 private:
  static constexpr auto CELLS = gridPlaces<10>(5, 120, 127);
  Markers* cells_ = addMarkers<ZhuantiHaoliItem>({}, CELLS);
  PrizeLights* lights_ = put({}, make<PrizeLights>());
};

// A prize that has not been claimed yet, or an empty slot.
struct HaoliZancunItem final : GoodsCell<BonusInfoData> {
  HaoliZancunItem() : GoodsCell(94) {}
};

// A raffle has three stages: raffle() spins the light, a timer on settle_ leaves the result in
// view for a moment, and showPrizes() redraws. A panel that arrives meanwhile updates wishes_ and
// held_ at once, but its prizes are shown at the end.
class ZhuantiHaoliWindow final : public ThemedPage {
 public:
  ZhuantiHaoliWindow() : ThemedPage(1280, 720, "zhuanti_wish") {}

 private:
  static constexpr int STORED = 4;

  void initialize() override {
    addPageTitle("Zhuanti.wishes");
    addHelp({24, 20}, 143, "Zhuanti.haolihelp", Align::Left);
    hero_ = addIcon({800, 250, 490, 463});
    hero_->setTouchable(false);
    clock_ = addEventClock({880, 88}, ClockType::CLOCK_ZHUANTI_HAOLI_CD, [this] {
      if (clock_->onlyClaims()) close();
    });

    addImage({60, 84, 740, 366}, "xy_di", {.grid = Rect{40, 40, 20, 20}});
    addLabel({80, 98, 700, 30}, "Zhuanti.wishRules", centredLine(Looks::CAPTION));
    pool_ = put({138, 142}, make<HaoloList>());
    ground_ = addPanel({190, 396, 480, 40}, Panel::Plate);
    draws_ = addLabel({90, 462, 300, 34}, {}, {.style = Looks::NAME, .shrinks = true});
    waiting_ = addLabel({200, 398, 460, 36}, "Zhuanti.daojishiDesc", centredLine(Looks::NAME));
    // The end of the countdown requests a new panel, whose poolState decides whether the draw
    // button appears. The countdown shares its place with waiting_ and draw_, so fill() has to
    // choose between them.
    next_ = addCountdown(
        {200, 398, 460, 36}, ClockType::CLOCK_ZHUANTI_HAOLI_CD2,
        {.says = "Zhuanti.timeoutDesc", .hidesAtEnd = true, .style = Looks::NAME, .align = Align::Center},
        [] { CG_TREASURE_RAIDER_WISH_PANEL(); });
    draw_ = addButton({336, 388, 188, 56}, "Secrettreasure.luckdraw",
                      [] { CG_TREASURE_RAIDER_WISH_RAFFLE(); }, {.hidden = true});

    addImage({60, 500, 740, 200}, "zcxdb", {.grid = Rect{40, 40, 20, 20}});
    addLabel({84, 512, 240, 32}, "Zhuanti.store", {.style = Looks::HEADING, .shrinks = true});
    count_ = addLabel({330, 512, 100, 32}, "Zhuanti.nothing", {.style = Looks::AMOUNT});
    // Each slot takes 104: a cell of 94 and the gap of 10.
    stored_ = addList<HaoliZancunItem>(
        {84, 552, STORED * 104, 96},
        {.kind = ListLayout::Kind::Horizontal, .gap = 10, .fixed = true, .selectable = false});
    claim_ = addButton({560, 568, 200, 60}, "Secrettreasure.getbonus",
                       [] { CG_TREASURE_RAIDER_WISH_BOX_REWARD(); }, {.enabled = false});
    addLabel({84, 656, 690, 30}, "Zhuanti.jllqDescs", {.style = Looks::HINT, .shrinks = true});
    asks(CG_TREASURE_RAIDER_WISH_PANEL, GC_TREASURE_RAIDER_WISH_PANEL, &ZhuantiHaoliWindow::fill);
    hears(GC_TREASURE_RAIDER_WISH_RAFFLE, &ZhuantiHaoliWindow::raffle);
  }

  void onOpen() override { settle_.endAll(); }
  void onClose() override {
    pool_->lights()->setLightIndex(-1);
    settle_.endAll();
    // A closing in the middle of a spin would otherwise leave the flag set, and fill() would not
    // redraw the prizes on the next opening.
    isDrawing_ = false;
  }

  void fill(const Of<GC_TREASURE_RAIDER_WISH_PANEL>& panel) {
    using namespace WishPoolState;
    clock_->start(panel.leftTime);
    clock_->tell(panel.extraInfo);
    hero_->setSource(ResourcePath::getHeroHalfImage(panel.heroImg));
    draws_->setText(tr("Zhuanti.cjNums", panel.diceCount));
    wishes_ = panel.wishRewardPool;
    held_ = panel.boxBonusInfos;
    count_->setText("(" + outOf(held_.size(), STORED) + ")");
    // A state outside COUNTS_DOWN to WAITS leaves the button as it was. This has to come before
    // the lines below, which go by draw_->visible().
    if (panel.poolState >= COUNTS_DOWN && panel.poolState <= WAITS)
      draw_->setVisible(panel.poolState == OPEN);
    next_->start(panel.nextRaffleLeftTime);
    waiting_->setText(clock_->onlyClaims() ? tr("NewHand.activityEnd") : tr("Zhuanti.daojishiDesc"));
    // With the draw button visible, text, countdown and plate are all hidden. Without it, the text
    // also depends on the time: a nextRaffleLeftTime of 30 hides it, 0 shows it.
    waiting_->setVisible(!draw_->visible() && panel.nextRaffleLeftTime <= 0);
    next_->setVisible(!draw_->visible());
    ground_->setVisible(!draw_->visible());
    claim_->setEnabled(panel.isReceived != 0);
    // During a draw the new lists wait in wishes_ and held_; shown now, they would give the prize
    // away before the light stops.
    if (!isDrawing_) showPrizes();
  }

  void raffle(const Of<GC_TREASURE_RAIDER_WISH_RAFFLE>& drawn) {
    constexpr i64 LOOKS_AT_IT = 500;
    isDrawing_ = true;
    held_ = drawn.raffleBonus;
    // Stays off until a panel with a nonzero isReceived turns it on again.
    claim_->setEnabled(false);
    // The light needs a position and not an id: in a pool with the ids 11, 12 and 13, a drawn 13
    // gives 2. An id that is not in the pool falls back to 0, the first cell.
    const auto won = std::ranges::find(wishes_, drawn.id, &TreasureRaiderWishRewardInfoMsgData::id);
    // The pause after the spin runs on settle_, so closing the window during it cancels the
    // redraw.
    pool_->lights()->spin(won == wishes_.end() ? 0 : static_cast<i32>(won - wishes_.begin()),
                          [this] { setTimeout(&settle_, LOOKS_AT_IT, [this] { showPrizes(); }); });
  }

  // Ends the draw and shows both lists as they are now, including what a panel brought during the
  // spin. fill() comes here directly when no draw is running.
  void showPrizes() {
    isDrawing_ = false;
    pool_->setItems(wishes_);
    stored_->setItems(held_, STORED);
  }

  GIcon* hero_ = nullptr;
  GImage* ground_ = nullptr;  // background of the row of unclaimed prizes
  EventClock* clock_ = nullptr;
  HaoloList* pool_ = nullptr;
  List<TreasureRaiderWishRewardInfoMsgData> wishes_;
  List<BonusInfoData> held_;
  bool isDrawing_ = false;
  Lifetime settle_{*this};
  GLabel *draws_ = nullptr, *waiting_ = nullptr, *count_ = nullptr;
  Countdown* next_ = nullptr;
  GList* stored_ = nullptr;
  GButton *draw_ = nullptr, *claim_ = nullptr;
};
const ViewClass<ZhuantiHaoliWindow> zhuantiHaoliWindow{WINDOW_ZHUANTI_HAOLI, STAYS};

}  // namespace
}  // namespace game
