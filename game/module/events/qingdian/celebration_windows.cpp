// The celebration hunt: draws uncover cells of a picture. Complete lines earn rewards, and tasks earn further
// draws.
#include "engine/core/clock.h"
#include "engine/core/random.h"
#include "game/base/game_config.h"
#include "game/component/kit.h"
#include "game/component/leaving.h"
#include "game/component/markers.h"
#include "game/component/prize_lights.h"
#include "game/module/rewards/common/reward_parts.h"
#include "game/net/message/celebrationtreasurehunt.h"

namespace game {
namespace {

using namespace CelebrationtreasurehuntCGMessage;
using namespace CelebrationtreasurehuntGCMessage;
using namespace WindowType;

constexpr i32 HELP = 121;
// The board has 7 * 4 = 28 cells and 7 + 4 = 11 lines. Diagonals don't count.
constexpr std::size_t COLUMNS = 7, ROWS = 4, CELLS = COLUMNS * ROWS, LINES = COLUMNS + ROWS;

// The reward for one or more lines. It is grey until earned, then a tap claims it.
class QingdianBonusItem : public Group {
 public:
  static constexpr float SIZE = 74;
  // Rewards for a single line and for a total of lines share this class. The type goes into the
  // claim request next to the id, so the server can tell the two apart.
  explicit QingdianBonusItem(i32 type) : type_(type) {}
  // A template because the two kinds of reward come in different message types. Both need the
  // fields id, bonusInfos and rewardState.
  template <class Reward>
  void show(const Reward& reward) {
    id_ = reward.id;
    prize_->show(reward.bonusInfos, claimOf(reward.rewardState));
    // Grey applies just to AHEAD, so a reward that can be claimed or has been claimed appears in
    // colour.
    ColorUtil::showGray(prize_, reward.rewardState == RewardState::AHEAD);
  }

 private:
  const i32 type_;
  i32 id_ = 0;
  // The tap handler reads id_ when it runs, so it claims the reward from the latest show even
  // though the cell was made before any reward was known.
  PrizeCell* prize_ =
      put({}, make<PrizeCell>(SIZE, [this] { CG_CELEBRATION_TREASURE_CONNECTION(type_, id_); }));
};

struct QingdianBonusLjItem final : RowOf<CelebrationTreasureHuntCumulativeRewardMsgData> {
  // The prize takes 6 to 80 of the height and the caption 84 to 106, which leaves a margin of 2 in
  // a row of 108.
  QingdianBonusLjItem() { setSize(QingdianBonusItem::SIZE + 8, 108); }
  QingdianBonusItem* prize = put({4, 6}, make<QingdianBonusItem>(HuntPrize::CUMULATIVE));
  GImage* ground = addImage({4, 84, QingdianBonusItem::SIZE, 22}, "littlebg");
  GLabel* condition = addLabel({4, 84, QingdianBonusItem::SIZE, 22}, {}, centredLine(Looks::TINY));

  void fill(const CelebrationTreasureHuntCumulativeRewardMsgData& reward) override {
    prize->show(reward);
    condition->setText(tr("Qingdian.bonuscondition", reward.cumulativeNum));
  }
};

// A cell that covers a part of the picture.
struct ItemIconQingdian final : RowOf<CelebrationTreasureHuntSourceMaterialMsgData> {
  static constexpr float SIZE = 88;
  ItemIconQingdian() { setSize(SIZE, SIZE); }
  GImage* cover = addImage({0, 0, SIZE, SIZE}, "grid");
  void fill(const CelebrationTreasureHuntSourceMaterialMsgData& cell) override {
    // State 0 means still covered. With any other state the cover is hidden, and the picture that
    // lies under the cells shows through.
    cover->setVisible(cell.state == 0);
  }
};
// Shared by the markers and by uncover, so that the light of an uncovered cell falls exactly on
// that cell.
constexpr auto PLACES = gridPlaces<CELLS>(COLUMNS, ItemIconQingdian::SIZE, ItemIconQingdian::SIZE);

// The possible rewards of a draw.
class QingdianRandomBonusPanel final : public Group {
 public:
  QingdianRandomBonusPanel() {
    addPanel({0, 0, 420, 320}, Panel::Window);
    addTitle({20, 16, 380, 42}, "Qingdian.random");
    rewards_ = addList<BonusItemNew>({22, 70, 384, 232},
                                     {.kind = ListLayout::Kind::TiledRows, .gap = 4, .selectable = false});
  }
  void show(const List<BonusInfoData>& rewards) { rewards_->setItems(rewards); }

 private:
  GList* rewards_ = nullptr;
};

// The hunt's main window. A panel reply is stored in panel_, and fill shows at once the parts that
// don't reveal the result of a draw. The cells, the line rewards and the ticket count wait in
// showBoard until the wandering light has stopped.
class QingdianWindow final : public TextureWindow {
 public:
  QingdianWindow()
      : TextureWindow({.textures = "qingdian", .textureID = WINDOW_QINGDIAN, .releasesTextures = true}) {}

 private:
  // The board reaches from 314 to 314 + 616 = 930 across and from 92 to 92 + 352 = 444 down. The
  // line rewards and draw buttons are placed from these edges.
  static constexpr float CELL = ItemIconQingdian::SIZE, LEFT = 314, TOP = 92, RIGHT = LEFT + COLUMNS * CELL,
                         BOTTOM = TOP + ROWS * CELL, SIDE = 1028;

  void initialize() override {
    viewPort = Rect{0, 0, 1280, 690};
    addPanel({0, 0, 1280, 690}, Panel::Window);  // visible until the picture has loaded
    addIcon({0, 0, 1280, 690}, ResourcePath::getBackgrounds("qingdian_bg"));
    addPanel({390, 14, 500, 56}, Panel::Band);
    addLabel({400, 16, 480, 52}, "Qingdian.title", centredLine(Looks::HEADLINE));
    addHelp({898, 20}, HELP, "Qingdian.title", Align::Left);
    addClose({1218, 16});

    hero_ = addIcon({12, 74, 296, 278});
    addPanel({28, 344, 262, 132}, Panel::Plate);
    finalReward_ = addLabel({36, 348, 246, 40}, {}, centredLine(Looks::HEADING));
    replaced_ = addLabel({36, 388, 246, 84}, {}, {.style = Looks::SMALL, .align = Align::Center});
    // Opens and closes the list of possible rewards. The list overlaps the board, which is why
    // draw hides it.
    addPictureButton({111, 486, 96, 96}, "bonusbtn", [this] { bonuses_->setVisible(!bonuses_->visible()); },
                     {}, {.name = "btn_huntRewards"});
    addLabel({28, 582, 262, 28}, "Qingdian.random", centredLine(Looks::OVER_SCENE));

    addBoard();
    once_ =
        addButton({LEFT + 80, BOTTOM + 116, 210, 60}, "Qingdian.once", [this] { draw(HuntDraw::ONCE, 0); });
    five_ = addButton({LEFT + 326, BOTTOM + 116, 210, 60}, "Qingdian.timefive",
                      [this] { draw(HuntDraw::FIVE_TIMES, 5); });

    addPanel({SIDE - 8, 84, 248, 560}, Panel::Plate);
    addImage({SIDE, 96, 26, 26}, "zm_kuang_time");
    left_ = addCountdown({SIDE + 34, 94, 200, 30}, ClockType::CLOCK_QINGDIAN_COUNTDOWN, {}, CLOSES);
    lines_ = addPair({SIDE, 142, 232}, "Qingdian.leiji");
    several_ = addList<QingdianBonusLjItem>({SIDE - 7, 172, 246, 112},
                                            {.kind = ListLayout::Kind::Horizontal, .selectable = false});
    shine_ = addMovie({SIDE + 36, 310, 160, 160}, "effect_shine", 10);
    // Sends a request and opens nothing itself. The task window is registered to open when the
    // reply to it arrives.
    addPictureButton({SIDE + 56, 330, 120, 120}, GameConfig::isOnWeb() ? "upmenu2" : "menu8",
                     [] { CG_CELEBRATION_TREASURE_HUNTS_TASK(); }, {}, {.name = "btn_huntTasks"});
    addLabel({SIDE, 452, 232, 30}, "Qingdian.tasks", centredLine(Looks::NAME));
    addLabel({SIDE, 486, 232, 60}, "Qingdian.getway", {.style = Looks::HINT, .align = Align::Center});
    tickets_ = addPair({SIDE, 590, 232}, "Qingdian.myquan");

    // Added after the board and the side panel so that it lies in front of them.
    bonuses_ = put({220, 270}, make<QingdianRandomBonusPanel>());
    asks(CG_CELEBRATION_TREASURE_HUNTS_PANEL, GC_CELEBRATION_TREASURE_HUNTS_PANEL, &QingdianWindow::fill);
  }

  void addBoard() {
    addPanel({LEFT - 8, TOP - 8, COLUMNS * CELL + 16, ROWS * CELL + 16}, Panel::Inset);
    // The order matters here: first the picture, then the cells that cover it, then the short
    // lights and last the wandering light. All four start at the same corner, so positions of
    // cells are valid in each of them.
    mask_ = addIcon({LEFT, TOP, COLUMNS * CELL, ROWS * CELL});
    cells_ = addMarkers<ItemIconQingdian>({LEFT, TOP}, PLACES);
    reveals_ = addGroup({LEFT, TOP});
    light_ = put({LEFT, TOP}, make<PrizeLights>());

    // Rewards for the rows from top to bottom, then for the columns from right to left.
    constexpr float INSET = (CELL - QingdianBonusItem::SIZE) / 2;
    // Indexes 0 to 3 are the rows, placed to the right of the board. Index 4 gives column 10 - 4 =
    // 6, the rightmost, at x = 314 + 528 + 7 = 849, and index 10 gives column 0. The order has to
    // match connectionBonuses, because showBoard pairs the two by index.
    for (std::size_t i = 0; i < LINES; ++i) {
      const auto row = static_cast<float>(i), column = static_cast<float>(LINES - 1) - row;
      linePrizes_[i] = put(i < ROWS ? Rect{RIGHT + 12, TOP + row * CELL + INSET}
                                    : Rect{LEFT + column * CELL + INSET, BOTTOM + 16},
                           make<QingdianBonusItem>(HuntPrize::OF_LINE));
      // Hidden until showBoard knows which lines have a reward.
      linePrizes_[i]->setVisible(false);
    }
  }

  void onOpen() override {
    bonuses_->setVisible(false);
    // The window may have been closed during a draw, which would have left the buttons disabled.
    enableDraws(true);
  }
  // Puts the light out, so that no cell is still lit at the next opening.
  void onClose() override { light_->setLightIndex(-1); }

  void enableDraws(bool enabled) {
    once_->setEnabled(enabled);
    five_->setEnabled(enabled);
  }

  // Without enough tickets the request is still sent, so that the server's refusal is shown, but no animation
  // starts.
  void draw(i32 option, i32 needsMoreThan) {
    CG_CELEBRATION_TREASURE_HUNTS_DRAW(option);
    bonuses_->setVisible(false);
    // The count comes from the last reply, before this draw is paid for. A single draw with 0
    // tickets stops here with the buttons still enabled, while 1 ticket goes on to the animation.
    if (panel_.playerLottery <= needsMoreThan) return;
    // Blocks a second draw while the light wanders. showBoard enables the buttons again.
    enableDraws(false);
    constexpr i32 WANDERS_OVER = CELLS - 1;  // the last cell is never lit
    // The light moves every 0.05 seconds for 1.5 seconds, about 30 steps. The request is already
    // under way, so the reply may come before or after the end. If it comes later, this showBoard
    // still draws the old board and fill then draws the new one.
    light_->wander(
        {.seconds = 1.5, .step = 0.05, .next = [] { return static_cast<i32>(randomUnit() * WANDERS_OVER); }},
        [this] {
          light_->setLightIndex(-1);
          showBoard();
        });
  }

  void fill(const Of<GC_CELEBRATION_TREASURE_HUNTS_PANEL>& panel) {
    // The reply is copied because showBoard may need it after this call has returned, and because
    // showBoard changes it.
    panel_ = panel;
    left_->start(panel.leftTime);
    shine_->setVisible(panel.taskShine);
    mask_->setSource(ResourcePath::getQingdain(panel.maskIconId));
    several_->setItems(panel.cumulativeConnectionBonuses);
    hero_->setSource(ResourcePath::getHeroHalfImage(panel.finalRewardIconId));
    finalReward_->setText(panel.finalRewardName);
    lines_->setText(std::to_string(panel.cumulativeConnectionNum));
    replaced_->setText(
        panel.replaceRewardDetail.empty() ? Text() : tr("Qingdian.zhu_info") + panel.replaceRewardDetail);
    bonuses_->show(panel.randomBonuses);
    // While the light wanders the board is left alone, so that the result doesn't show too early.
    // The end of the animation then calls showBoard.
    if (!light_->isRunning()) showBoard();
  }

  void showBoard() {
    // Taking the list out of panel_ makes a cell shine once, even if showBoard runs again on the
    // same reply. This has to come before setItems, because uncover also changes the state that
    // the cells are about to show. A negative index turns into a huge number in the cast, and
    // uncover rejects it.
    for (i32 cell : std::exchange(panel_.post, {})) uncover(static_cast<std::size_t>(cell));
    cells_->setItems(panel_.sourceMaterials);
    light_->cover(*cells_);
    tickets_->setText(std::to_string(panel_.playerLottery));
    for (std::size_t i = 0; i < LINES; ++i) {
      // With fewer than 11 rewards in the reply, the prizes left over are hidden and their missing
      // entries aren't read.
      linePrizes_[i]->setVisible(i < panel_.connectionBonuses.size());
      if (i < panel_.connectionBonuses.size()) linePrizes_[i]->show(panel_.connectionBonuses[i]);
    }
    enableDraws(true);
  }

  void uncover(std::size_t cell) {
    constexpr i64 SHINES = 600;
    constexpr float RAYS = 20;  // size of the light beyond the edge of the cell
    // The index is used both in PLACES, which has 28 entries, and in the list from the server,
    // which may be shorter. The smaller size decides.
    if (cell >= std::min(CELLS, panel_.sourceMaterials.size())) return;
    // Marks the cell as open in the stored reply, so that the cover is gone when the light
    // appears.
    panel_.sourceMaterials[cell].state = 1;
    const Point place = PLACES[cell];
    // The light is 88 + 40 = 128 wide and starts 20 before the cell on both axes, so it stays
    // centred on it. Its position is relative to reveals_, which shares its corner with the board.
    MovieClip* light = reveals_->addMovie({place.x - RAYS, place.y - RAYS, CELL + 2 * RAYS, CELL + 2 * RAYS},
                                          "baowuJiefeng", 14);
    // Removes the light after its time is up. Otherwise finished movies would gather in reveals_
    // with every draw.
    setTimeout(light, SHINES, [light] { light->removeFromParent(true); });
  }

  // The latest reply, including the changes made by showBoard and uncover: post is emptied and
  // cells are marked as open. draw also reads the number of tickets from it.
  Of<GC_CELEBRATION_TREASURE_HUNTS_PANEL> panel_;
  GIcon *hero_ = nullptr, *mask_ = nullptr;
  GLabel *finalReward_ = nullptr, *replaced_ = nullptr;
  Markers* cells_ = nullptr;
  Group* reveals_ = nullptr;
  std::array<QingdianBonusItem*, LINES> linePrizes_{};
  PrizeLights* light_ = nullptr;
  Countdown* left_ = nullptr;
  SimpleLabel *lines_ = nullptr, *tickets_ = nullptr;
  GList* several_ = nullptr;
  GButton *once_ = nullptr, *five_ = nullptr;
  MovieClip* shine_ = nullptr;
  QingdianRandomBonusPanel* bonuses_ = nullptr;
};
const ViewClass<QingdianWindow> qingdianWindow{WINDOW_QINGDIAN};

// ---- the tasks

struct QingdianTaskRender final : RowOf<CelebrationTreasureHuntTaskMsgData> {
  QingdianTaskRender() { setSize(1110, 104); }

  GImage* ground = addPanel({0, 0, 1110, 104}, Panel::Card);
  GIcon* picture = addIcon({14, 9, 86, 86});
  GLabel* detail = addLabel({120, 12, 560, 80}, {}, {.style = Looks::NAME, .shrinks = true});
  Amount* tickets = addAmount({700, 30, 180, 44}, {.caption = "Qingdian.ticket", .icon = 40});
  // The id is taken from the row's current item at the time of the tap, so a row that has been
  // filled with another task claims the right one.
  ClaimButton* claim =
      addClaim({926, 25}, [this] { CG_CELEBRATION_TREASURE_HUNTS_TASK_REWARD(item()->primaryId); },
               {"NewHand.pitchReward", "NewHand.havePitchReward"});

  void fill(const CelebrationTreasureHuntTaskMsgData& task) override {
    picture->setSource(ResourcePath::getGuoYunImage(task.icon));
    detail->setText(task.detail);
    tickets->show(texture("hunt_ticket"), "×" + std::to_string(task.rewardLotteryNum));
    claim->show(claimOf(task.taskState), IS_GUESS);
  }
};

struct QingdianTaskTabRender final : RowOf<CelebrationTreasureHuntTaskPanelMsgData> {
  QingdianTaskTabRender() {
    setSize(200, 50);
    addChoiceGlow();
  }
  GImage* ground = addPanel({0, 0, 200, 50}, Panel::Card);
  GLabel* caption = addLabel({8, 0, 184, 50}, {}, centredLine(Looks::NAME));
  GImage* redPoint = addRedPoint({176, 0});

  void fill(const CelebrationTreasureHuntTaskPanelMsgData& tab) override {
    const char* names[] = {"Qingdian.daily", "Qingdian.growth", "Qingdian.war"};
    // Types 1 to 3 have names of their own, found at index taskType - 1. Any other type, such as
    // 4, gets the general caption with its number and doesn't reach the array.
    const bool isNamed = tab.taskType >= 1 && tab.taskType <= std::ssize(names);
    caption->setText(isNamed ? tr(Words::key(names[tab.taskType - 1])) : tr("Qingdian.page", tab.taskType));
    redPoint->setVisible(tab.shine != 0);
  }
};

// Lists the tasks that earn tickets, one tab for each group. It uses the same textures and texture
// id as the hunt's window. fill is public because the registration below the class refers to it.
class QingdianTaskWindow final : public TextureWindow {
 public:
  QingdianTaskWindow()
      : TextureWindow({.textures = "qingdian", .textureID = WINDOW_QINGDIAN, .releasesTextures = true}) {}

  void fill(const Of<GC_CELEBRATION_TREASURE_HUNTS_TASK>& reply) {
    left_->start(reply.leftTime);
    tabs_->setItems(reply.taskPanelList);
    // Types count from 1 and tabs from 0, so type 2 selects index 1. This relies on the tabs
    // arriving in the order of their types. A type of 0 or less gives -1, which selects no tab.
    tabs_->setSelectedIndex(std::max(reply.nowTaskType, 0) - 1);
    // Setting the index may raise no CHANGE when it stays the same, but the tasks in the tab may
    // still be new.
    showTab();
  }

 private:
  void initialize() override {
    viewPort = Rect{0, 0, 1239, 633};
    addImage({0, 0, 1239, 633}, "windowbg", {.grid = Rect{40, 40, 20, 20}});
    addImage({320, 2, 120, 60}, "decorate");
    addImage({919, 2, 120, 60}, "decorate")->setScaleX(-1);
    addImage({420, 4, 400, 60}, "title");
    addLabel({440, 6, 360, 54}, "Qingdian.tasks", centredLine(Looks::HEADLINE));
    addPictureButton({16, 12, 64, 52}, "backBtn", &QingdianTaskWindow::leave, {}, {.name = "btn_huntBack"});
    addHelp({1110, 16}, HELP, "Qingdian.title", Align::Right);
    leadsOut(addPictureButton({1176, 14, 44, 44}, "close_button", &QingdianTaskWindow::leave, {},
                              {.name = "btn_huntTasksClose"}));

    tabs_ =
        addList<QingdianTaskTabRender>({64, 78, 620, 52}, {.kind = ListLayout::Kind::Horizontal, .gap = 8});
    tabs_->addEventListener(CHANGE, this, &QingdianTaskWindow::showTab);
    progress_ = addPair({700, 88, 230}, "Qingdian.questProgress");
    addImage({966, 90, 26, 26}, "zm_kuang_time");
    left_ = addCountdown({1000, 88, 180, 30}, ClockType::CLOCK_QINGDIAN_COUNTDOWN, {}, CLOSES);
    tasks_ = addList<QingdianTaskRender>({64, 146, 1110, 450}, {.gap = 8, .selectable = false});
  }

  void showTab() {
    const auto* tab = tabs_->chosen<CelebrationTreasureHuntTaskPanelMsgData>();
    // Without a chosen tab the list is emptied, so that no tasks from an earlier reply remain, and
    // the progress is cleared as well.
    tasks_->setItems(tab ? tab->taskList : List<CelebrationTreasureHuntTaskMsgData>());
    if (!tab) return progress_->setText({});
    // Progress comes as two separate values: 3 and 10 are shown as 3/10. A tab without any extra
    // information counts as not started.
    progress_->setText(tab->extraInfo.empty() ? "0/1"
                                              : tab->extraInfo["process"].toText() + "/" +
                                                    tab->extraInfo["processAll"].toText());
  }

  // Opens the hunt's window, which requests its panel and so restarts the clock.
  void leave() {
    // This countdown and the one in the hunt's window use the same clock, so it is stopped here
    // before the other window starts it again.
    left_->stop();
    close();
    WindowManager::showWindow(WINDOW_QINGDIAN);
  }

  GList *tabs_ = nullptr, *tasks_ = nullptr;
  SimpleLabel* progress_ = nullptr;
  Countdown* left_ = nullptr;
};
// The window opens when the task reply arrives, with that reply passed to fill, so it doesn't have
// to request anything itself.
const ViewClass<QingdianTaskWindow> qingdianTaskWindow{
    WINDOW_QINGDIAN_TASK, opensOn(GC_CELEBRATION_TREASURE_HUNTS_TASK, &QingdianTaskWindow::fill)};

}  // namespace
}  // namespace game
