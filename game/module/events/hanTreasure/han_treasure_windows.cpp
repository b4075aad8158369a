// The treasure event: each old map leads to a city that holds a treasure for a limited time. The player
// collects it on the world map.
#include "game/component/bonus.h"
#include "game/component/kit.h"
#include "game/module/country/country/country_parts.h"
#include "game/net/message/hanstorehouse.h"
#include "game/service/jump_manager.h"

namespace game {
namespace {

using namespace HanstorehouseCGMessage;
using namespace HanstorehouseGCMessage;

// The panel's city id when no city holds a treasure for the player.
constexpr i32 NO_CITY = -1;
constexpr LabelLook CENTRED{.align = Align::Center, .shrinks = true};

struct ListTreasureRender final : RowOf<HanOpenMapTimesRewardData> {
  static constexpr float WIDTH = 470, HEIGHT = 150;
  // The third value switches the button off, so a reward can be requested in the CLAIMABLE state
  // and in no other.
  static constexpr StateLook CLAIM[] = {{RewardState::AHEAD, "Hanshi.button_0", false},
                                        {RewardState::CLAIMABLE, "Hanshi.button_1"},
                                        {RewardState::CLAIMED, "Hanshi.button_2", false}};

  ListTreasureRender() {
    addPanel({0, 0, WIDTH, HEIGHT}, Panel::Card);
    times = addLabel({16, 12, WIDTH - 32}, {}, {.html = true, .shrinks = true});
    rewards = addRewards({16, 50, 290, 84});
    // The row is looked up at the time of the tap, so the id sent belongs to the reward shown
    // then. Without a row nothing is sent.
    claim = addStateButton({312, 66, 142, 52}, CLAIM, [this] {
      if (const auto* row = item()) CG_HAN_STOREHOUSE_RECEIVE_ACTIVITY_REWARD(row->rewardId);
    });
    setSize(WIDTH, HEIGHT);
  }
  void fill(const HanOpenMapTimesRewardData& row) override {
    times->setText(tr("Hanshi.times", row.needOpenTimes));
    rewards->setItems(row.rewards);
    claim->setState(row.rewardState);
  }
  GLabel* times = nullptr;
  GList* rewards = nullptr;
  StateButton* claim = nullptr;
};

// The right side has two faces in the same place: the closed house, where a map can be opened, and
// the treasure with its city and remaining time. Each panel from the server decides through fill
// which one is seen, and showTreasure switches between them. The left side lists the rewards for
// the number of maps opened.
class HanHouseTreasureWindow final : public TabWindow {
 public:
  HanHouseTreasureWindow()
      : TabWindow({.textures = "hanshi", .textureID = WindowType::GROUP_HANHOUSE_TREASURE}) {}

 private:
  static constexpr float SIDE = 500, WIDTH = 430, MAP = 292;

  void initialize() override {
    addTitle({10, 2, 470, 44}, "Hanshi.title");
    opened_ = addLabel({10, 48, 470}, {}, CENTRED);
    rewards_ = addList<ListTreasureRender>({10, 78, ListTreasureRender::WIDTH, 464},
                                           {.gap = 7, .selectable = false});

    addPanel({SIDE, 4, 386, 46}, Panel::Plate);
    // When the event's countdown ends, the panel is requested again, so the window shows the state
    // the server then reports.
    left_ =
        addCountdown({SIDE + 10, 14, 366}, ClockType::CLOCK_HANTREASURE_ACTIVITY,
                     {.says = "Hanshi.countdown", .align = Align::Center}, [] { CG_HAN_STOREHOUSE_PANEL(); });
    addHelp({892, 8}, 90, "Hanshi.title");
    addPanel({SIDE, 56, WIDTH, 484}, Panel::Raised);
    addClosedHouse();
    addTreasure();

    auto* maps = addColumn({SIDE, 440, WIDTH}, {.align = Align::Center})
                     ->addRow(NEXT, {.gap = 6, .align = Align::Center});
    maps_ = maps->addLabel(NEXT, {}, {.style = Looks::AMOUNT});
    maps->addImage({0, 0, 36, 36}, "small_treasure");
    addLabel({SIDE + 16, 484, WIDTH - 32, 50}, "Hanshi.getInfo",
             {.style = Looks::HINT, .align = Align::Center});
    asks(CG_HAN_STOREHOUSE_PANEL, GC_HAN_STOREHOUSE_PANEL, &HanHouseTreasureWindow::fill);
  }
  void addClosedHouse() {
    house_ = addGroup({SIDE, 56});
    house_->addImage({25, 20}, "big_treasure");
    // WIDTH / 2 - 100 is 115, which centres a button 200 wide in the 430 of the panel.
    house_->addButton({WIDTH / 2 - 100, 316, 200, 60}, "Hanshi.openBtn",
                      [] { CG_HAN_STOREHOUSE_OPEN_MAP(); });
  }
  void addTreasure() {
    // Hidden at first, so the closed house is what the player sees until a panel reports a
    // treasure.
    treasure_ = addGroup({SIDE, 56}, {.hidden = true});
    map_ = treasure_->put({10, 10}, make<SituationInfo>(MAP));
    // The plate starts right of the map: 10 + 292 + 6 = 308. Its labels end at 308 + 110 = 418,
    // within the width of 430.
    auto* plate = treasure_->addGroup({10 + MAP + 6, 10});
    plate->addPictureButton({}, "citybg", &HanHouseTreasureWindow::goToTreasure, {}, {.name = "han_city"});
    city_ = plate->addLabel({4, 102, 106}, {},
                            {.style = Looks::NAME, .align = Align::Center, .html = true, .shrinks = true});
    // When the treasure's time runs out, the closed house returns at once, without waiting for a
    // new panel.
    treasureLeft_ = plate->addCountdown({4, 132, 106}, ClockType::CLOCK_HANTREASURE_COUNTDOWN,
                                        {.style = Looks::WARNING, .align = Align::Right},
                                        [this] { showTreasure(false); });
    // Neither label takes touches, so they cannot catch a tap meant for the city picture.
    city_->setTouchable(false);
    treasureLeft_->setTouchable(false);
    treasure_->addButton({WIDTH / 2 - 100, 316, 200, 56}, "Hanshi.giveup", &HanHouseTreasureWindow::giveUp,
                         {.style = Looks::SECOND_BUTTON});
  }

  void fill(const Of<GC_HAN_STOREHOUSE_PANEL>& panel) {
    // Stored first because drawMap reads it below, and giveUp and goToTreasure read it later on a
    // tap.
    panel_ = panel;
    opened_->setText(tr("Hanshi.openedNum", panel.usedMapNum));
    rewards_->setItems(panel.openTimesRewards);
    maps_->setText(tr("Hanshi.gettreasure", panel.mapNum));
    // Both conditions are needed: a panel that still names a city but has a countdown of 0 shows
    // the closed house.
    const bool hasTreasure = panel.cityId != NO_CITY && panel.treasureCountDown > 0;
    showTreasure(hasTreasure);
    city_->setText(panel.treasureCityName);
    if (hasTreasure) treasureLeft_->start(panel.treasureCountDown);
    left_->start(panel.activityCountDown);
    // std::exchange stores the new pair and returns the old one, so the map is drawn again when
    // the situation or the city has changed and left alone otherwise. drawn_ starts with city 0,
    // so a first panel with NO_CITY, which is -1, differs from it and draws the map.
    if (std::exchange(drawn_, {panel.situation, panel.cityId}) != std::pair{panel.situation, panel.cityId})
      drawMap();
  }
  void drawMap() {
    map_->showSituation(panel_.situation, 0, {panel_.cityId});
    // The places of the city come through a callback, so the pictures are added there and not
    // straight after this call.
    map_->mark({panel_.cityId}, [this](const List<Point>& places) {
      // The offsets set the bottom middle of a picture 36 by 36 on the city: a place at (100, 80)
      // puts its corner at (82, 44).
      for (const Point& at : places)
        map_->marks->addImage({at.x - 18, at.y - 36}, {})->setTexture(texture("small_treasure"));
    });
  }
  void showTreasure(bool hasTreasure) {
    house_->setVisible(!hasTreasure);
    treasure_->setVisible(hasTreasure);
  }

  // The player is asked first. On consent the request is sent and the closed house shown at once,
  // while panel_ keeps the old city until the next panel arrives.
  void giveUp() {
    const auto abandon = [this] {
      CG_HAN_STOREHOUSE_ABANDON_TREASURE();
      showTreasure(false);
    };
    askPlayer(tr("Hanshi.giveUpAsk", panel_.treasureCityName), {this, abandon});
  }
  void goToTreasure() {
    // Without a city there is nowhere to jump to, and NO_CITY must not be passed on as a city id.
    if (panel_.cityId == NO_CITY) return;
    JumpManager::jump(JumpManager::CITY, panel_.cityId);
    WindowManager::setCurrentWindow(-1);
  }

  Of<GC_HAN_STOREHOUSE_PANEL> panel_;
  std::pair<Text, i32> drawn_;  // the last state drawn on the small map, and the city of the treasure
  GLabel *opened_ = nullptr, *maps_ = nullptr, *city_ = nullptr;
  GList* rewards_ = nullptr;
  Countdown *left_ = nullptr, *treasureLeft_ = nullptr;
  Group *house_ = nullptr, *treasure_ = nullptr;
  SituationInfo* map_ = nullptr;
};

class HanGiftBoxWindow final : public DialogFlat {
 public:
  HanGiftBoxWindow() : DialogFlat({.title = "Hanshi.bouns", .width = 534, .height = 300}) {}
  void fill(const Of<GC_HAN_STOREHOUSE_TREASURE_PANEL>& treasure) {
    rewards_->setData(treasure.bonuses);
    // The button can be pressed once there are bonuses to confirm; an empty list leaves it
    // disabled.
    confirm_->setEnabled(!treasure.bonuses.empty());
  }

 private:
  void initialize() override {
    addPanel({26, 62, 482, 154});
    rewards_ = put({26, 50}, Bonus::of<BonusItemNormalColor>(0, 0, 482, false, 120));
    confirm_ = addButton({183, 230}, "common.confirm", CLOSES);
  }
  Bonus* rewards_ = nullptr;
  GButton* confirm_ = nullptr;
};

// This window requests its own data through asks, while the gift box below is opened by the
// message that also fills it.
const ViewClass<HanHouseTreasureWindow> hanHouseTreasureWindow{WindowType::WINDOW_HANHOUSE_TREASURE};
const TabGroup hanhouseTreasureGroup{
    WindowType::GROUP_HANHOUSE_TREASURE, {WindowType::WINDOW_HANHOUSE_TREASURE}, {.texture = "hanshi"}};
const ViewClass<HanGiftBoxWindow> hanGiftBoxWindow{
    WindowType::WINDOW_HANHOUSE_GIFTBOX, opensOn(GC_HAN_STOREHOUSE_TREASURE_PANEL, &HanGiftBoxWindow::fill)};

}  // namespace
}  // namespace game
