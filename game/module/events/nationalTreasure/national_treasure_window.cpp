// The national treasure event: the player opens chests in the cities of one state after another. Their keys
// then open a final chest.
#include "game/base/retry_pause.h"
#include "game/component/bonus.h"
#include "game/component/goods_cell.h"
#include "game/component/help_button.h"
#include "game/component/kit.h"
#include "game/model/capital_type.h"
#include "game/model/national_treasure_model_locator.h"
#include "game/service/paid_action.h"
#include "game/service/world/world_mediator.h"

namespace game {
namespace {

using namespace CountrytreasureCGMessage;
using namespace CountrytreasureGCMessage;

// A city with its reward. Hidden when the state has only one city.
class NationalTreasureItem final : public Group {
 public:
  explicit NationalTreasureItem(Parts* view) : Group(view) {
    addPanel({0, 0, 380, 138}, Panel::Card);
    name_ = addLabel({14, 8, 220, 30}, {}, {.style = Looks::HEADING, .shrinks = true});
    rewards_ = addRewards({14, 42, 352, 84});
    stamp_ = addStamp({244, 2}, "kit.claimed");
  }
  // A null city hides the card and leaves its old content in place. The pointer is used during
  // this call and not kept, so it may point into the model's list.
  void show(const CountryTreasureCityRewardData* city) {
    setVisible(city != nullptr);
    if (!city) return;
    name_->setText(city->cityName);
    rewards_->setItems(city->rewards);
    stamp_->setVisible(city->rewardState == RewardState::CLAIMED);
  }

 private:
  GLabel* name_ = nullptr;
  GList* rewards_ = nullptr;
  Group* stamp_ = nullptr;
};

// Shows one state at a time: its cities, its remaining time and a map with arrows at the cities.
// The pager and setData both go through turnTo, which reads the states from the model, so a turned
// page uses the time that the window has counted down.
class StageOne final : public Group {
 public:
  explicit StageOne(Parts* view) : Group(view) {
    addImage({2, 0}, "gjbx_bg");
    addImage({250, 10}, "gjbx");
    addLabel({310, 14, 280, 50}, "NationalTreasure.states",
             {.style = Looks::HEADLINE, .align = Align::Center, .shrinks = true});
    number_ = addLabel({596, 14, 50, 50}, {}, {.style = Looks::HEADLINE});
    auto* time = addColumn({58, 76, 432}, {.align = Align::Center})
                     ->addRow({.height = 40}, {.gap = 8, .align = Align::Center});
    time_ = time->addRow(NEXT, {.gap = 8, .align = Align::Center});
    time_->addImage({0, 0, 28, 28}, "icon_time");
    time_->addLabel(NEXT, "NationalTreasure.timer1");
    left_ = time_->addCountdown(NEXT, ClockType::PLAYER_RETURNED1, {.style = Looks::WARNING});
    over_ = time->addLabel(NEXT, "NationalTreasure.timerOver", {.style = Looks::WARNING});

    addPanel({58, 116, WIDTH * ZOOM + 12, HEIGHT * ZOOM + 12}, Panel::Inset);
    auto* map = addGroup({64, 122});
    map->addIcon({0, 0, WIDTH * ZOOM, HEIGHT * ZOOM}, ResourcePath::getWorldBlockImage("block_bg"));
    overview_ = map->addIcon({0, 0, WIDTH * ZOOM, HEIGHT * ZOOM});
    markers_ = map->addGroup({});
    pager_ = addPager({7, 245, 530}, [this](i32 page) { turnTo(page); }, {.wraps = false});

    for (std::size_t i = 0; i < cities_.size(); ++i)
      cities_[i] = put({544, 84 + 146.f * i}, make<NationalTreasureItem>(this));
    keys_ = addAmount({544, 380, 380, 40}, {.caption = "NationalTreasure.title1", .icon = 38});
    addPanel({24, 454, 892, 78}, Panel::Plate);
    addLabel({40, 462, 860, 30}, "NationalTreasure.des1", {.style = Looks::SMALL, .shrinks = true});
    addLabel({40, 494, 860, 30}, "NationalTreasure.des2", {.style = Looks::SMALL, .shrinks = true});
  }
  void setNum(i32 keys) { keys_->show(texture("keyIcon"), keys); }
  // State numbers start at 1 and pages at 0, so state 3 opens page 2; this relies on the order of
  // stateRewards. Without a positive number the current page is drawn again.
  void setData(i32 state) { turnTo(state > 0 ? state - 1 : pager_->current()); }
  void showtImage(bool shown) { number_->setVisible(shown); }

 private:
  static constexpr float WIDTH = 240, HEIGHT = 185, ZOOM = 1.75;

  void turnTo(i32 page) {
    const auto& states = NationalTreasureModelLocator::instance().stateRewards;
    if (states.empty()) return;
    pager_->setPages(states.size(), page);
    show(states[pager_->current()]);
  }

  void show(const CountryTreasureStateRewardData& state) {
    number_->setText(std::to_string(state.state));
    const bool isOver = state.countDown < 1;
    time_->setVisible(!isOver);
    over_->setVisible(isOver);
    isOver ? left_->stop() : left_->start(state.countDown);
    // Every city of the state is looked up for the map, though there are only two cards. With one
    // city the second card gets null and hides; a third city would have an arrow but no card.
    List<i32> cityIds;
    for (const auto& city : state.cityRewards) cityIds.push_back(city.cityId);
    for (std::size_t i = 0; i < cities_.size(); ++i)
      cities_[i]->show(i < state.cityRewards.size() ? &state.cityRewards[i] : nullptr);

    WorldMediator& world = WorldMediator::home();
    // The picture is requested at twice the map units, 480 x 370, and shown in an icon of 420 x
    // 323.75. The city positions below are requested in the plain units, 240 x 185, so they must
    // be multiplied by ZOOM.
    world.getWorldTexture(
        this,
        {.situation = state.situation,
         .width = static_cast<i32>(2 * WIDTH),
         .height = static_cast<i32>(2 * HEIGHT),
         .squareSize = 12},
        [this](const Text&, i32, const Ref<Texture>& picture) { overview_->setSource(picture); });
    world.getWorldCityPos(this, cityIds, {WIDTH, HEIGHT}, [this](const List<Point>& places) {
      // The arrows of the state shown before must go first. A place at 100, 50 then puts its arrow
      // at x (100 - 2) * 1.75 = 171.5 and y (50 + 10) * 1.75 - 6 = 99.
      markers_->removeChildren(true);
      for (const Point& place : places)  // each arrow points up at the city's square
        markers_->addImage({(place.x - 2) * ZOOM, (place.y + 10) * ZOOM - 6}, "tt_tipIconLight");
    });
  }

  Pager* pager_ = nullptr;
  Group *time_ = nullptr, *markers_ = nullptr;
  GLabel *number_ = nullptr, *over_ = nullptr;
  Countdown* left_ = nullptr;
  GIcon* overview_ = nullptr;
  std::array<NationalTreasureItem*, 2> cities_{};
  Amount* keys_ = nullptr;
};

struct StgaeTwoBonusItemRenderer final : GoodsCell<BonusInfoData> {};

// Shows the final chest from a single panel message. hasKeys_ carries the comparison made in
// setData over to the click on the open button.
class StageTwo final : public Group {
 public:
  explicit StageTwo(Parts* view) : Group(view) {
    addImage({2, 0}, "smbx_bg");
    addImage({250, 10}, "smbx");
    addLabel({310, 14, 320, 50}, "NationalTreasure.chest",
             {.style = Looks::HEADLINE, .align = Align::Center, .shrinks = true});
    addImage({60, 96}, "smbxIcon");
    addPanel({480, 84, 440, 300}, Panel::Raised);
    addTitle({490, 92, 420, 42}, "NationalTreasure.reward");
    rewards_ = addList<StgaeTwoBonusItemRenderer>(
        {508, 144, 390, 186}, {.kind = ListLayout::Kind::TiledRows, .gap = 12, .selectable = false});
    time_ = addColumn({490, 342, 420}, {.align = Align::Center})
                ->addRow({.height = 34}, {.gap = 8, .align = Align::Center});
    time_->addImage({0, 0, 28, 28}, "icon_time");
    time_->addLabel(NEXT, "NationalTreasure.timer2");
    left_ = time_->addCountdown(NEXT, ClockType::PLAYER_RETURNED2, {.style = Looks::WARNING});

    addPanel({480, 392, 440, 46}, Panel::Plate);
    keys_ = addAmount({494, 395, 200, 40}, {.caption = "NationalTreasure.title1", .icon = 36});
    gold_ = addAmount({700, 395, 210, 40}, {.caption = "NationalTreasure.title2", .icon = 32});
    need_ = addRow({480, 450, 230, 58}, {.gap = 8, .align = Align::Center});
    need_->addLabel(NEXT, "NationalTreasure.need", {.style = Looks::CAPTION});
    need_->addImage({0, 0, 38, 38}, "keyIcon");
    needed_ = need_->addLabel(NEXT, {}, {.style = Looks::VALUE, .html = true});
    open_ = addButton({720, 452, 200, 58}, "NationalTreasure.open", [this] { open(); });
    stamp_ = addStamp({756, 456}, "kit.claimed");
    addImage({24, 440}, "des");
    addLabel({44, 456, 400}, "NationalTreasure.des3", {.style = Looks::SMALL, .align = Align::Center});
  }
  void showTimerLabel(bool shown) { time_->setVisible(shown); }

  // The open button and the claimed stamp share a corner, so the reward state decides which of
  // them is visible. Keys equal to the need are enough: 10 of 10 sets hasKeys_, 9 of 10 does not.
  void setData(const Of<GC_COUNTRY_TREASUER_OPEN_PANEL>& panel) {
    hasKeys_ = panel.keys >= panel.neededKeys;
    keys_->show(texture("keyIcon"), panel.keys);
    gold_->show(CapitalType::GOLD, panel.gold);
    // A negative time is raised to 0 before the clock starts.
    left_->start(std::max(panel.countDown, 0));
    rewards_->setItems(panel.rewards);
    needed_->setText(ownedOfNeeded(panel.keys, panel.neededKeys));
    const bool isClaimed = panel.rewardState == RewardState::CLAIMED;
    stamp_->setVisible(isClaimed);
    need_->setVisible(!isClaimed);
    open_->setVisible(!isClaimed);
  }

 private:
  void open() {
    if (hasKeys_)
      CG_COUNTRY_TREASURE_REWARD();
    else
      buy(this, ConsumeType::NATIONAL_TREASURE);
  }

  bool hasKeys_ = false;
  GList* rewards_ = nullptr;
  Group *time_ = nullptr, *need_ = nullptr;
  Countdown* left_ = nullptr;
  Amount *keys_ = nullptr, *gold_ = nullptr;
  GLabel* needed_ = nullptr;
  GButton* open_ = nullptr;
  Group* stamp_ = nullptr;
};

// Switches between the two stages according to the message received and runs the one timer behind
// the states. showStates starts the timer, countDown uses it up and sends the next request, and
// the reply leads back to showStates. The chest message ends this cycle.
class NationalTreasureWindow final : public TabWindow {
 public:
  NationalTreasureWindow()
      : TabWindow({.textures = "nationalTreasure",
                   .textureID = WindowType::GROUP_NATIONAL_TREASURE,
                   .releasesTextures = true}) {}

 private:
  void initialize() override {
    one_ = put({}, make<StageOne>(this));
    two_ = put({}, make<StageTwo>(this));
    put({884, 12}, make<HelpButton>(56, tr("NationalTreasure.helpName"), Align::Right, [this](bool isOpen) {
          one_->showtImage(!isOpen);
          two_->showTimerLabel(!isOpen);
        }));
    asks(CG_REQ_COUNTRY_TREASURE_PANEL, GC_COUNTRY_TREASURE_PANEL, &NationalTreasureWindow::showStates);
    hears(GC_COUNTRY_TREASUER_OPEN_PANEL, &NationalTreasureWindow::showChest);
  }
  // Neither stage is shown until a message tells which one applies.
  void onOpen() override {
    one_->setVisible(false);
    two_->setVisible(false);
  }
  void onClose() override { stopTimer(); }

  void showStates(const Of<GC_COUNTRY_TREASURE_PANEL>& panel) {
    one_->setVisible(true);
    two_->setVisible(false);
    one_->setNum(panel.keys);
    curState_ = panel.state;
    const auto* state = current();
    if (!state) return stopTimer();
    one_->setData(curState_);
    const bool isRunning = state->countDown > 0;
    // A running state ends the series of repeated requests, so the next series starts with a fresh
    // delay. A wait still pending is replaced by the one-second interval.
    if (isRunning) pause_.reset();
    if (isRunning && isPausing_) stopTimer();
    // A timer that is already suitable keeps running when a panel is repeated; a second one would
    // take two seconds off per second. If the new panel says the time is up while the interval
    // still runs, its next tick sends the request.
    if (timer_) return;
    isPausing_ = !isRunning;
    // The delay from pause_ is in seconds: 2 becomes 2000 ms. When next() has no value the longest
    // delay is used, so the requests go on.
    timer_ = isRunning
                 ? setInterval(this, SECOND, &NationalTreasureWindow::countDown)
                 : setTimeout(this, static_cast<i64>(SECOND * pause_.next().value_or(RetryPause::LONGEST)),
                              &NationalTreasureWindow::countDown);
  }
  // The timer must stop here, because its next request would bring showStates back and hide the
  // chest.
  void showChest(const Of<GC_COUNTRY_TREASUER_OPEN_PANEL>& panel) {
    stopTimer();
    one_->setVisible(false);
    two_->setVisible(true);
    two_->setData(panel);
  }

  // Searches anew on each call, so no pointer into the model's list is held between ticks. The
  // caller may change the entry, and StageOne reads the same one.
  CountryTreasureStateRewardData* current() const {
    auto& states = NationalTreasureModelLocator::instance().stateRewards;
    const auto found = std::ranges::find(states, curState_, &CountryTreasureStateRewardData::state);
    return found == states.end() ? nullptr : &*found;
  }
  // Counts down the time of the current state, even while the player looks at another state. At the end the
  // next state is requested. While the server has no new state, the request is repeated with a growing delay.
  void countDown() {
    // With 2 seconds left, two ticks bring the time to 0 and the third sends the request. After a
    // single-shot wait the time is normally 0 already, so the request goes out at once.
    if (CountryTreasureStateRewardData* state = current(); state && state->countDown > 0) {
      --state->countDown;
      return;
    }
    // timer_ must be empty before the reply arrives; otherwise showStates would take it for a
    // running timer and start none.
    stopTimer();
    CG_REQ_COUNTRY_TREASURE_PANEL();
  }
  void stopTimer() {
    clearTimer(timer_);
    timer_ = {};
  }

  static constexpr i64 SECOND = 1000;

  // The state the server named last, not the page the player looks at.
  i32 curState_ = 0;
  TimerId timer_{};
  RetryPause pause_;
  bool isPausing_ = false;  // true: the timer waits for the next request; false: it counts down
  StageOne* one_ = nullptr;
  StageTwo* two_ = nullptr;
};

const ViewClass<NationalTreasureWindow> nationalTreasureWindow{WindowType::WINDOW_NATIONAL_TREASURE};
const TabGroup nationalTreasureGroup{WindowType::GROUP_NATIONAL_TREASURE,
                                     {WindowType::WINDOW_NATIONAL_TREASURE},
                                     {.texture = "nationalTreasure"}};

}  // namespace
}  // namespace game
