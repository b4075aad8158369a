// The windows of the horse race: schedule, horses, bets and results. The race itself has its own screen. When
// the player closes a window, it requests the current stage of the race, and the reply opens the next window.
#include "game/component/caption.h"
#include "game/component/edge_areas.h"
#include "game/component/kit.h"
#include "game/component/leaving.h"
#include "game/component/managers/screen_manager.h"
#include "game/component/markers.h"
#include "game/constant/screen_type.h"
#include "game/model/capital_type.h"
#include "game/module/cross/raceTrack/openings.h"
#include "game/service/paid_action.h"

namespace game {
namespace {

using namespace HorseraceCGMessage;
using namespace HorseraceGCMessage;
using namespace RaceRewardState;

constexpr LabelLook CENTRED{.align = Align::Center, .shrinks = true};

// First stage of the race: the course, the rules and the time left until the start. The
// GC_HORSE_RACE_INTERFACE message opens and fills it, and from here the player goes on to the bets
// or the horses.
class HorseRaceSchedule final : public DialogFlat {
 public:
  HorseRaceSchedule()
      : DialogFlat({.title = "HorseRace.horseTitle",
                    .width = 796,
                    .height = 532,
                    .textures = "horseRace",
                    .textureID = WindowType::WINDOW_HORSE_SCHEDULE,
                    .releasesTextures = true}) {}

  void fill(const Of<GC_HORSE_RACE_INTERFACE>& schedule) {
    left_->start(schedule.countDown);
    // A countdown that has already run out when the message arrives is coloured red here directly.
    if (schedule.countDown <= 0) left_->setColor(ColorUtil::RED);
  }

 private:
  void initialize() override {
    addImage({28, 62}, "horse_course");
    addHeading({40, 236, 716}, "AimsLogin.introduceLabel");
    addPanel({28, 272, 740, 116});
    addText({44, 282, 708, 96}, "HorseRace.horseDescLb", {.style = Looks::SMALL, .html = true});
    auto* time =
        addColumn({28, 400, 740}, {.align = Align::Center})->addRow(NEXT, {.gap = 8, .align = Align::Center});
    time->addImage({0, 0, 32, 32}, "icon_time");
    time->addLabel(NEXT, "HorseRace.horseTimelb", {.style = Looks::CAPTION});
    // This clock is also the one that HorseStakeWindow looks up when the player bets gold. It
    // turns red below 300 and calls beginRace at its end.
    left_ = time->addCountdown(NEXT, ClockType::CLOCK_HORSE_SCHEDULE,
                               {.redBelow = 300, .redAtEnd = true, .style = Looks::VALUE},
                               &HorseRaceSchedule::beginRace);
    addButton({170, 450, 200, 60}, "HorseRace.xiazhuBtn",
              [] { WindowManager::setCurrentWindow(WindowType::WINDOW_HORSE_GUESS); });
    addButton({426, 450, 200, 60}, "HorseRace.horseBtn",
              [] { WindowManager::setCurrentWindow(WindowType::WINDOW_HORSE_DESC); },
              {.style = Looks::SECOND_BUTTON});
  }
  void beginRace() {
    // Closes before the request is sent, so that this window is out of the way when the reply
    // opens the next one.
    close();
    CG_HORSE_RACE_INTERFACE();
  }

  Countdown* left_ = nullptr;
};

// Base class of the dialogs that use the larger board.
class RaceDialog : public DialogFlat {
 public:
  // The dialogs built on this class use the same texture set and the same texture id as the
  // schedule, whatever their own window type is.
  RaceDialog(Words title, i32 width, i32 height)
      : DialogFlat({.title = title,
                    .width = width,
                    .height = height,
                    .textures = "horseRace",
                    .textureID = WindowType::WINDOW_HORSE_SCHEDULE,
                    .releasesTextures = true}) {}

 protected:
  // Centres the scaled board on the stage. On a stage of 1280 by 720 the board measures 1000.44 by
  // 588, so it is placed at x 139.78 and y 66. The board constants decide this, not the width and
  // height given to the constructor.
  void onResize() override {
    constexpr float SCALE = 0.84f, BOARD_WIDTH = 1191, BOARD_HEIGHT = 700;
    setScale(SCALE);
    setPosition((StageManager::width() - BOARD_WIDTH * SCALE) / 2,
                (StageManager::height() - BOARD_HEIGHT * SCALE) / 2);
  }
};

// One card of HorseDescWindow: the picture of the horse, its name, its wins and losses, and a
// description.
struct HorseDescItem final : RowOf<RaceHorseDataData> {
  HorseDescItem() {
    addPanel({0, 0, 366, 288}, Panel::Card);
    addPanel({8, 8, 350, 150});
    picture = addIcon({88, 12, 190, 142});
    name = addLabel({16, 164, 334}, {}, {.style = Looks::HEADING, .align = Align::Center, .shrinks = true});
    record = addLabel({16, 194, 334}, {}, {.style = Looks::CAPTION, .align = Align::Center, .shrinks = true});
    about = addLabel({20, 222, 326, 58}, {}, {.align = Align::Center});
  }
  void fill(const RaceHorseDataData& horse) override {
    picture->setSource(ResourcePath::getHorseBodyImage(horse.icon));
    name->setText(horse.name);
    record->setText(tr("HorseRace.record", horse.wins, horse.loss));
    about->setText(horse.desc);
  }
  GIcon* picture = nullptr;
  GLabel *name = nullptr, *record = nullptr, *about = nullptr;
};

// Shows the horses in pages of six cards. horses_ holds the whole list, and showPage copies the
// part that belongs to one page into the cells.
class HorseDescWindow final : public RaceDialog {
 public:
  HorseDescWindow() : RaceDialog("HorseRace.titleHorseDesc", 1191, 700) {}

 private:
  static constexpr i32 pageItemNum = 6;
  // Six places make two rows of three. Steps of 376 and 298 leave 10 between cards of 366 by 288.
  static constexpr auto CELLS = gridPlaces<pageItemNum>(3, 376, 298);

  void initialize() override {
    cells_ = addMarkers<HorseDescItem>({36, 58}, CELLS);
    pager_ = addPager(
        {4, 324, 1183}, &HorseDescWindow::showPage,
        {.wraps = false, .hidesArrow = false, .previous = "horse_jiantouzuo", .next = "horse_jiantouyou"});
    page_ = addLabel({445, 658, 300}, {}, CENTRED);
    // The reply replaces the whole list and returns to the first page, because the old page number
    // may not exist in the new list.
    asks(CG_RACE_HORSE_DATA, GC_RACE_HORSE_DATA, [this](const Of<GC_RACE_HORSE_DATA>& reply) {
      horses_ = reply.horseData;
      showFirst();
    });
  }
  void onOpen() override { showFirst(); }  // shows the previous list of horses until the reply arrives
  void onClose() override { CG_HORSE_RACE_INTERFACE(); }

  // Adding pageItemNum - 1 rounds the division up: 13 horses give 18 / 6 = 3 pages, 12 give 17 / 6
  // = 2, and an empty list gives 0. maxPageNum must be set before showPage, which prints it.
  void showFirst() {
    maxPageNum = (static_cast<i32>(horses_.size()) + pageItemNum - 1) / pageItemNum;
    pager_->setPages(static_cast<std::size_t>(maxPageNum), 0);
    showPage(0);
  }
  // Pages count from 0 here and from 1 in the label. The page must be below maxPageNum, or the
  // start of the range would lie past the end of the list.
  void showPage(i32 page) {
    page_->setText(outOf(page + 1, maxPageNum));
    // With no horses the cells are left as they are.
    if (horses_.empty()) return;
    // The last page may be short: with 13 horses, page 2 starts at horse 12, and min(6, 1) takes
    // the single horse that remains.
    const auto first = horses_.begin() + page * pageItemNum;
    cells_->setItems(
        List<RaceHorseDataData>(first, first + std::min<std::ptrdiff_t>(pageItemNum, horses_.end() - first)));
  }

  // Kept when the window closes, which is what lets onOpen show something before the reply.
  List<RaceHorseDataData> horses_;
  i32 maxPageNum = 0;
  Markers* cells_ = nullptr;
  Pager* pager_ = nullptr;
  GLabel* page_ = nullptr;
};

// One row of the betting list: the horse's head, its name and record, and how many times it has
// been bet on.
struct HorseStakeListItem final : RowOf<RaceHorseDataData> {
  static constexpr float WIDTH = 690, HEIGHT = 112;
  HorseStakeListItem() {
    addPanel({0, 0, WIDTH, HEIGHT}, Panel::Card);
    head = addIcon({12, 11, 90, 90});
    name = addLabel({122, 18, 330}, {}, {.style = Looks::HEADING, .shrinks = true});
    record = addLabel({122, 60, 330}, {}, {.style = Looks::CAPTION, .shrinks = true});
    bets = addLabel({460, 40, 210}, {}, {.align = Align::Right, .shrinks = true});
    setSize(WIDTH, HEIGHT);
    // Marks the row that is selected, the horse the next bet goes to.
    addChoiceGlow();
  }
  void fill(const RaceHorseDataData& horse) override {
    head->setSource(ResourcePath::getHorseHeadImage(horse.icon));
    name->setText(horse.name);
    record->setText(tr("HorseRace.record", horse.wins, horse.loss));
    bets->setText(tr("HorseRace.bets", horse.betOnTimes));
  }
  GIcon* head = nullptr;
  GLabel *name = nullptr, *record = nullptr, *bets = nullptr;
};

// Here the player picks a horse and bets on it, free or for gold. The choice is kept as a horse id
// in horseId_, so it survives a new list in another order. Before a bet is sent, the list must
// also have a selected row, because horseId_ can still name a horse that has left the list.
class HorseStakeWindow final : public RaceDialog {
 public:
  HorseStakeWindow() : RaceDialog("HorseRace.horseXiazhuTitle", 1196, 692) {}

 private:
  static constexpr float SIDE = 740, WIDTH = 428;

  void initialize() override {
    horses_ = addList<HorseStakeListItem>({28, 66, HorseStakeListItem::WIDTH, 604}, {.gap = 10});
    horses_->addEventListener(CHANGE, this, &HorseStakeWindow::choose);

    addPanel({SIDE, 66, WIDTH, 604}, Panel::Raised);
    addTitle({SIDE + 14, 78, WIDTH - 28, 46}, "HorseRace.rewards");
    // The four lines stand at y 140, 196, 252 and 308, above the reward at 372.
    for (std::size_t i = 0; i < lines_.size(); ++i)
      lines_[i] = addLabel({SIDE + 24, 140 + 56.f * i, WIDTH - 48, 52}, {}, {.html = true, .shrinks = true});
    reward_ = addItem({SIDE + WIDTH / 2 - 50, 372, 100, 100});
    // Stays hidden until the first panel says what the reward is.
    reward_->setVisible(false);
    left_ = addPair({SIDE + 20, 490}, "HorseRace.leftStakeNum", {}, {.align = Align::Center});
    left_->maxWidth = static_cast<i32>(WIDTH) - 40;
    cost_ = addAmount({SIDE + 20, 526, WIDTH - 40},
                      {.caption = "AreaCity.needCost", .align = Align::Center, .hidden = true});
    // The free and the gold button share this place. Both start hidden, and fill shows one of them
    // according to the price.
    const Rect button{SIDE + WIDTH / 2 - 110, 580, 220, 66};
    free_ = addButton(button, "HorseRace.freeStake",
                      [this] {
                        // horseId_ alone is not proof of a choice: after the chosen horse has left
                        // the list, it still holds the old id while no row is selected.
                        if (horses_->selectedIndex() >= 0) CG_HORSE_RACE_BET_ON(horseId_);
                      },
                      {.hidden = true});
    gold_ = addButton(button, "HorseRace.goldStake",
                      [this] {
                        // Same rule as for the free bet: without a selected row nothing is bought.
                        if (horses_->selectedIndex() < 0) return;
                        // The purchase depends on the clock that the schedule window starts, the
                        // countdown to the race, and not on this window being open.
                        auto* race = TimerManager::getClock(ClockType::CLOCK_HORSE_SCHEDULE, true);
                        buy(race->whileRunning(), ConsumeType::HORSE_GOLD_STAKE, {horseId_});
                      },
                      {.hidden = true});
    asks(CG_HORSE_RACE_BET_ON_PANNEL, GC_HORSE_RACE_BET_ON_PANNEL, &HorseStakeWindow::fill);
  }
  void onClose() override {
    // If no row is selected at closing, the old id is forgotten, so the next opening starts with
    // the first horse. A horse that is still selected is remembered.
    if (horses_->selectedIndex() < 0) horseId_ = 0;
    CG_HORSE_RACE_INTERFACE();
  }

  void fill(const Of<GC_HORSE_RACE_BET_ON_PANNEL>& panel) {
    // The list must have its new rows before an index into them can be selected.
    horses_->setItems(panel.horseData);
    // If the selected horse is no longer in the list, none is selected. Otherwise the player could bet on a
    // horse without having tapped it.
    const auto held = std::ranges::find(panel.horseData, horseId_, &RaceHorseDataData::horseId);
    // Before any choice, with horseId_ 0, the first row is preselected. For a list with ids 5 and
    // 8: horseId_ 0 selects row 0, 8 selects row 1, and 9, which is missing, selects none.
    const int first = horseId_ == 0 ? 0 : -1;
    horses_->setSelectedIndex(
        held == panel.horseData.end() ? first : static_cast<int>(held - panel.horseData.begin()));
    // A price of 0 means that the bet is free.
    const bool costs = panel.price > 0;
    gold_->setVisible(costs);
    free_->setVisible(!costs);
    // The price is hidden once no bets are left, while the gold button stays in view.
    cost_->setVisible(costs && panel.leftBetOn > 0);
    cost_->show(CapitalType::ALL_GOLD, panel.price);
    reward_->show(Goods(panel.bonusInfo));
    reward_->setVisible(true);
    left_->setText(std::to_string(panel.leftBetOn));
    // The server may send more or fewer texts than the four labels. Extra texts are dropped, and
    // labels without a new text keep the old one.
    for (std::size_t i = 0; i < std::min(lines_.size(), panel.rewardInfos.size()); ++i)
      lines_[i]->setText(panel.rewardInfos[i]);
  }
  void choose() {
    // When the selection is cleared there is no chosen row and horseId_ keeps its value, so a
    // later list that contains the horse again selects it again.
    if (const auto* horse = horses_->chosen<RaceHorseDataData>()) horseId_ = horse->horseId;
  }

  i32 horseId_ = 0;  // the selected horse; it may have another position in the next list
  GList* horses_ = nullptr;
  std::array<GLabel*, 4> lines_{};
  ItemIcon* reward_ = nullptr;
  SimpleLabel* left_ = nullptr;
  Amount* cost_ = nullptr;
  GButton *free_ = nullptr, *gold_ = nullptr;
};

// The horse that finished at this place.
class HorseRaceResultItem final : public Group {
 public:
  // Places count from 1, and the same number picks the picture of the place. The winner's panel is
  // lit.
  HorseRaceResultItem(Parts* view, i32 place) : Group(view) {
    addPanel({0, 0, 214, 268}, place == 1 ? Panel::Lit : Panel::Card);
    addImage({67, 12}, PictureFamily{"race_place", "race_place1"}[place]);
    picture_ = addIcon({17, 92, 180, 135});
    name_ = addLabel({8, 230, 198}, {}, {.style = Looks::NAME, .align = Align::Center, .shrinks = true});
  }
  void setData(const RaceHorseDataData& horse) {
    picture_->setSource(ResourcePath::getHorseBodyImage(horse.icon));
    name_->setText(horse.name);
  }

 private:
  GIcon* picture_ = nullptr;
  GLabel* name_ = nullptr;
};

// Shows the first five horses of a finished race, the text of the result, and the player's stake
// with its reward. The result message opens the window and fills it.
class HorseRaceResult final : public RaceDialog {
 public:
  HorseRaceResult() : RaceDialog("HorseRace.titleHorseResult", 1196, 692) {}

  void fill(const Of<GC_HORSE_RACE_RESULT>& result) {
    heading_->setText(result.stageInfo);
    // The horses may come in any order, as the ranking picks the panel: ranking 3 goes to
    // places_[2]. A ranking of 0 or of 6 and above has no panel and is skipped, which keeps the
    // index inside the array.
    for (const RaceHorseDataData& horse : result.horseData)
      if (horse.ranking >= 1 && horse.ranking <= std::ssize(places_))
        places_[horse.ranking - 1]->setData(horse);
    reward_->show(Goods(result.bonusInfo));
    about_->setText(result.rewardInfos);
    // CLAIM has no look for states above CLAIMED, so the clamp turns them all into OTHER, which
    // shows a disabled button.
    claim_->setState(std::clamp(result.rewardState, NO_STAKE, OTHER));
    // Without a stake the reward and its button disappear together. NO_STAKE has no entry in
    // CLAIM, so the button must not be seen in that state.
    stake_->setVisible(result.rewardState != NO_STAKE);
  }

 private:
  static constexpr i32 OTHER = CLAIMED + 1;  // any other state: disabled
  static constexpr StateLook CLAIM[] = {{CLAIMABLE, "Quest.getRewards"},
                                        {CLAIMED, "playerKilling.hadReceive", false},
                                        {OTHER, "Quest.getRewards", false}};

  void initialize() override {
    heading_ = addTitle({298, 62, 600, 48}, {});
    // The panels start at x 39, 265, 491, 717 and 943. The last ends at 943 + 214 = 1157, in line
    // with the right edge of the panel below, 39 + 1118.
    for (std::size_t i = 0; i < places_.size(); ++i)
      places_[i] = put({39 + 226.f * i, 124}, make<HorseRaceResultItem>(this, static_cast<i32>(i + 1)));
    addPanel({39, 408, 1118, 262}, Panel::Raised);
    addHeading({59, 420, 1078}, "HorseRace.horseResultDesc");
    about_ = addText({330, 476, 540, 176}, {}, {.style = Looks::LARGE, .align = Align::Center, .html = true});
    // Holds the picture, the reward and the claim button, so that fill can hide them with one
    // call.
    stake_ = addGroup({70, 464});
    stake_->addImage({}, "showBg2");
    reward_ = stake_->addItem({60, 20, 110, 110});
    claim_ = stake_->addStateButton({15, 138, 200, 56}, CLAIM, [] { CG_HORSE_RACE_REWARD(); });
    GButton* again = addPictureButton({944, 474}, "raceShow", &HorseRaceResult::replay);
    addCaption(*this, again, {900, 612, 210}, "HorseRace.replay", CENTRED);
  }
  void replay() {
    // The result is closed before the replay is requested, so it does not cover the race.
    close();
    CG_HORSE_RACE_REPLAY();
  }

  GLabel *heading_ = nullptr, *about_ = nullptr;
  std::array<HorseRaceResultItem*, 5> places_{};
  Group* stake_ = nullptr;
  ItemIcon* reward_ = nullptr;
  StateButton* claim_ = nullptr;
};

// The winner, shown over the race course.
class GuanjunPart final : public TextureWindow {
 public:
  GuanjunPart() : TextureWindow({.textures = "horseRace", .textureID = ScreenType::RACETRACK_SCREEN}) {}

 private:
  void initialize() override {
    // Everything is placed on this group in coordinates of a 1280 by 720 board, which lets
    // onResize scale and move it as a whole.
    board_ = addGroup({});
    board_->addImage({240, 60}, "guanjun_bg");
    board_->addImage({390, 130}, "guanjun_bg2");
    // Shows a general horse picture until showWinner sets the one of the winner.
    picture_ = board_->addIcon({430, 190, 420, 315}, texture("horseIcon"));
    board_->addImage({470, 70}, "guanjun_lb");
    board_->addLabel({490, 86, 300}, "HorseRace.champion",
                     {.style = Looks::HEADLINE, .align = Align::Center, .shrinks = true});
    board_->addImage({470, 506}, "chendi");
    name_ = board_->addLabel({490, 518, 300}, {},
                             {.style = Looks::TITLE, .align = Align::Center, .shrinks = true});
    leadsOut(board_->addButton({540, 590, 200, 60}, "common.confirm", &GuanjunPart::goHome));
    // The winner is handed over as data under WINNER_OF_RACE, not fetched from the server by this
    // window.
    takes(WINNER_OF_RACE, &GuanjunPart::showWinner);
  }
  void onResize() override {
    constexpr float WIDTH = 1280, HEIGHT = 720;
    // The smaller ratio keeps the whole board visible. On a stage of 1600 by 720 the ratios are
    // 1.25 and 1, so the scale is 1 and the board moves 160 to the right.
    const float scale = std::min(StageManager::width() / WIDTH, StageManager::height() / HEIGHT);
    // The window itself covers the full stage, while the board inside it keeps its proportions.
    coverStage(*this);
    board_->setScale(scale);
    board_->setPosition((StageManager::width() - WIDTH * scale) / 2,
                        (StageManager::height() - HEIGHT * scale) / 2);
  }

  void showWinner(const RaceResultData& winner) {
    // Model 0 means that no winner is known; the general picture and the empty name then stay.
    if (winner.modelId == 0) return;
    name_->setText(winner.horseName);
    picture_->setSource(ResourcePath::getHorseBodyImage(winner.modelId));
  }
  void goHome() {
    close();
    // The screen changes before the stage of the race is requested, so a window opened by the
    // reply appears over the game world and not over the race course.
    ScreenManager::setCurrentScreen(ScreenType::GAMEWORLD_SCREEN);
    CG_HORSE_RACE_INTERFACE();
  }

  Group* board_ = nullptr;
  GIcon* picture_ = nullptr;
  GLabel* name_ = nullptr;
};

const ViewClass<HorseRaceSchedule> horseRaceSchedule{
    WindowType::WINDOW_HORSE_SCHEDULE, opensOn(GC_HORSE_RACE_INTERFACE, &HorseRaceSchedule::fill)};
// The descriptions and the bets are opened from the schedule's buttons and request their own data,
// so they need no message to open them.
const ViewClass<HorseDescWindow> horseDescWindow{WindowType::WINDOW_HORSE_DESC};
const ViewClass<HorseStakeWindow> horseStakeWindow{WindowType::WINDOW_HORSE_GUESS};
const ViewClass<HorseRaceResult> horseRaceResult{WindowType::WINDOW_HORSE_RESULT,
                                                 opensOn(GC_HORSE_RACE_RESULT, &HorseRaceResult::fill)};
const ViewClass<GuanjunPart> guanjunPart{WindowType::WINDOW_HORSE_RESULT_GUANJUN, NOT_MODAL};

}  // namespace
}  // namespace game
