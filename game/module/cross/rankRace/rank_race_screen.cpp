/*
 * Shows the player's grade, score, task and statistics in the rank race and leads to the opponent
 * search, the teams, the reports and the rankings. One panel message drives everything: fill
 * stores the few values that later taps need, enters the stage, which decides what groups are
 * visible, and then writes the texts. Rewards are claimed by a detour: a tapped reward dispatches
 * a local command, and the screen, which knows the stage, picks the message to send.
 */
#include "engine/controls/touch_tools.h"
#include "game/component/caption.h"
#include "game/component/contest_stages.h"
#include "game/component/edge_areas.h"
#include "game/component/kit.h"
#include "game/component/leaving.h"
#include "game/component/managers/screen_manager.h"
#include "game/constant/application_cmd.h"
#include "game/module/cross/rankRace/grades.h"
#include "game/net/message/crossrank.h"

namespace game {
namespace {

using namespace CrossrankCGMessage;
using namespace CrossrankGCMessage;
using namespace WindowType;
using namespace RankSeason;
using namespace RankTaskBonus;

// Marks for groups of controls. Task, match button, team entry and side statistics belong to the
// season, the centred statistics to the time after it.
enum : u32 { IN_SEASON = 1, AFTER = 2 };
// A stage without a title or task leaves these empty, and fill then skips the texts concerned.
struct RaceStage : ContestStage {
  const char* title = nullptr;
  Words name = {}, task = {}, progress = {}, matches = {};
};
// The first and last rows stand for anything before the regular season and after the end. They
// match the limits to which fill clamps the stage, so both must be changed together.
constexpr RaceStage STAGES[] = {
    {{REGULAR - 1, IN_SEASON}},
    {{REGULAR, IN_SEASON},
     "regularSeason_title",
     "RankRace.regular",
     "RankRace.regularMask",
     "RankRace.regularRaceNum",
     "RankRace.regularMatchNum"},
    {{SPRINT, IN_SEASON},
     "sprintRace",
     "RankRace.sprint",
     "RankRace.sprintMask",
     "RankRace.sprintRaceNum",
     "RankRace.sprintMatchNum"},
    {{END, AFTER}, "seasonEnd", "RankRace.end"},
    {{END + 1, AFTER}},
};

// One reward of the stage's task.
struct TaskReward {
  // The server sends one status for the whole task, so all rewards of a panel carry the same
  // value.
  i32 status;
  BonusInfoData bonus;
  FIELDS(status, bonus)
};
// The row does not send the claim itself, since the message depends on the stage. It dispatches a
// command that ends in RankRaceScreen::claim.
struct RankRaceRewardItem final : RowOf<TaskReward> {
  RankRaceRewardItem() {
    setSize(75, 75);
    whenTapped(this, this, [this] {
      // A row can be tapped while it has no item, hence the first test.
      if (item() && item()->status == RECEIVABLE)
        NResponder::dispatch(ApplicationCMD::GC_CROSS_RANK_RECEIVE_REWARD);
    });
  }
  ItemIcon* icon = addItem({0, 0, 75, 75});
  GImage* glow = addPanel({-3, -3, 81, 81}, Panel::Glow);
  GImage* mark = addRedPoint({58, -6});

  void fill(const TaskReward& reward) override {
    icon->show(Goods(reward.bonus));
    // A tap on a claimable reward claims it instead of opening the tooltip.
    icon->setTouchable(reward.status != RECEIVABLE);
    ColorUtil::showGray(icon, reward.status == RECEIVED);
    glow->setVisible(reward.status == RECEIVABLE);
    mark->setVisible(reward.status == RECEIVABLE);
  }
};

class RankRaceScreen final : public Screen {
 public:
  RankRaceScreen()
      : Screen({.textures = "rankRace", .textureID = ScreenType::RANKRACE_SCREEN, .releasesTextures = true}) {
  }

 private:
  // The 75 of an item plus the gap of 15 set in addTask; it must follow if either changes.
  static constexpr float REWARD_STEP = 90;  // from one task reward to the next
  // The place for a single reward: 135 plus half of 75 is 172.5, the middle of the 345 wide task
  // labels. fill shifts it for more.
  static constexpr Rect REWARDS{135, 44, 345, 75};

  void initialize() override {
    setBackground(ResourcePath::getBackgrounds("race_bg"));
    addRank();
    strip_ = addPanel({}, Panel::Plate);

    areas_.add(*this, {24, 22}, EdgeAreas::TOP_LEFT)
        ->addHelp({}, 79, "crossCountyTeam.instruction", Align::Left);
    Group* heading = areas_.add(*this, {390, 14}, EdgeAreas::TOP);
    title_ = heading->addImage({0, 0, 500, 76}, {});
    name_ = heading->addLabel({90, 18, 320}, {},
                              {.style = Looks::TITLE, .align = Align::Center, .shrinks = true});
    period_ =
        heading->addLabel({0, 80, 500}, {}, {.style = Looks::VALUE, .align = Align::Center, .shrinks = true});
    Group* corner = areas_.add(*this, {1020, 20}, EdgeAreas::TOP_RIGHT);
    ranking_ = corner->addButton({0, 0}, "RankRace.rankBtn", opens(WINDOW_RANKRACE_RANK), {.hidden = true});
    leadsOut(corner->addPictureButton({192, 4}, "btn_close", &RankRaceScreen::leave))
        ->setName("btn_windowClose_23");

    // Kept in a member because it disappears after the season. The entry for the reports below
    // joins no stage and stays.
    teams_ = addEntry({26, 300}, EdgeAreas::LEFT, "arrayAdjustment", "TabWindow.title20103",
                      opens(WINDOW_RANK_RACE_TEAM));
    addEntry({1154, 300}, EdgeAreas::RIGHT, "battleRecord", "TabWindow.title20102",
             opens(WINDOW_RANK_REPORT));

    addTask();
    addMatching();
    statistics_ = areas_.add(*this, {900, 578}, EdgeAreas::BOTTOM_RIGHT);
    // The same three lines exist twice, here centred for the finished season and in statistics_ at
    // the right for the running one.
    finalStatistics_ = stages_.add(AFTER, areas_.add(*this, {460, 608}, EdgeAreas::BOTTOM));
    stages_.add(IN_SEASON, statistics_);
    stages_.add(IN_SEASON, teams_);
    for (std::size_t i = 0; i < 3; ++i) {
      const float y = 34.f * i;
      lines_[i] =
          statistics_->addLabel({0, y, 350}, {}, {.align = Align::Right, .html = true, .shrinks = true});
      finalLines_[i] = finalStatistics_->addLabel({0, y, 360}, {}, {.align = Align::Center, .html = true});
    }

    // Gives the screen a defined look before the first reply. It comes after the groups have been
    // added to stages_.
    stages_.enter(REGULAR - 1);
    asks(CG_ENTER_CROSS_RANK, GC_CROSS_RANK_PANEL, &RankRaceScreen::fill);
    hears(ApplicationCMD::GC_CROSS_RANK_RECEIVE_REWARD, &RankRaceScreen::claim);
  }

  Group* addEntry(const Rect& at, Point edge, const PictureName& picture, Words caption,
                  std::function<void()> onTap) {
    Group* entry = areas_.add(*this, at, edge);
    addCaption(*entry, entry->addPictureButton({}, picture, std::move(onTap)), {-20, 98, 140}, caption,
               {.style = Looks::OVER_SCENE, .align = Align::Center, .shrinks = true});
    return entry;
  }

  // These parts share one group, so onResize can fit the scene as a whole. Inside it everything is
  // laid out around x 640: the portraits span 10 to 510 and 770 to 1270.
  void addRank() {
    scene_ = addGroup({});
    scene_->addIcon({10, 110, 500, 470}, ResourcePath::getHeroHalfImage(20175));
    scene_->addIcon({770, 110, 500, 470}, ResourcePath::getHeroHalfImage(20172));
    grade_ = scene_->addImage({530, 150, 220, 220}, {});
    scene_->addPanel({470, 376, 340, 84}, Panel::Band);
    gradeName_ =
        scene_->addLabel({470, 382, 340}, {}, {.style = Looks::TITLE, .align = Align::Center, .bold = true});
    score_ = scene_->addLabel({470, 424, 340}, {}, {.style = Looks::VALUE, .align = Align::Center});
  }

  void addTask() {
    Group* task = stages_.add(IN_SEASON, areas_.add(*this, {24, 560}, EdgeAreas::BOTTOM_LEFT));
    task_ =
        task->addLabel({0, 8, 345}, {}, {.style = Looks::HEADING, .align = Align::Center, .shrinks = true});
    rewards_ = task->addList<RankRaceRewardItem>(
        REWARDS, {.kind = ListLayout::Kind::Horizontal, .gap = 15, .fixed = true, .selectable = false});
    progress_ =
        task->addLabel({0, 124, 345}, {}, {.style = Looks::SMALL, .align = Align::Center, .shrinks = true});
  }

  void addMatching() {
    Group* middle = areas_.add(*this, {440, 470}, EdgeAreas::BOTTOM);
    // Added to the middle group and not to the match group, so the season rewards can still be
    // opened after the season.
    middle->addButton({100, 0, 200, 56}, "RankRace.seasonRewardBtn", opens(WINDOW_RANKRACE_SEASON_REWARD),
                      {.style = Looks::SECOND_BUTTON});
    Group* match = stages_.add(IN_SEASON, middle->addGroup({0, 70}));
    match->addPictureButton({70, 0}, "matchBtn", &RankRaceScreen::match, "RankRace.matchBtn",
                            {.letters = LabelLook{.style = Looks::TITLE, .bold = true}});
    matches_ = match->addLabel({0, 136, 400}, {}, {.align = Align::Center, .shrinks = true});
  }

  static std::function<void()> opens(i32 window) {
    return [window] { WindowManager::showWindow(window, Shown::OnTop); };
  }

  // The strip was created without a size; here it becomes a band 160 high across the bottom of the
  // stage.
  void onResize() override {
    resizeContainer(scene_);
    areas_.place();
    strip_->setSize(StageManager::width(), 160);
    strip_->setPosition(0, StageManager::height() - 160);
  }

  void leave() { ScreenManager::setCurrentScreen(ScreenType::GAMEWORLD_SCREEN); }

  void fill(const Of<GC_CROSS_RANK_PANEL>& panel) {
    // Stored as received, without the clamping below, since match and claim compare it with the
    // real stages.
    stage = panel.stage;
    matchesLeft = panel.totalQuestTimes - panel.battltTimes;
    canReceive = panel.taskBonusStatus == RECEIVABLE;
    period_->setText(panel.persistTime);
    ranking_->setVisible(panel.topRankOffon == 1);
    score_->setText(tr("RankRace.scoreLabel", panel.score));
    // A grade outside 1 to 5 keeps the colour set before, while its name falls back to a general
    // text.
    if (panel.levelId >= 1 && panel.levelId <= 5) gradeName_->setColor(raceGradeColor(panel.levelId));
    gradeName_->setText(raceGradeName(panel.levelId));
    grade_->setTexture(texture(PictureFamily{"level", "level1"}[panel.levelId]));

    // A stage number outside the table is moved to the nearest end row, so that there is a row to
    // enter.
    const RaceStage& now = *stages_.enter(std::clamp(panel.stage, REGULAR - 1, END + 1));
    // The end rows have no title, so the heading shown before remains.
    if (now.title) {
      title_->setTexture(texture(now.title));
      name_->setText(tr(now.name));
    }
    if (!now.task.isEmpty()) showTask(now, panel);
    List<TaskReward> rewards;
    for (const BonusInfoData& bonus : panel.taskBonus) rewards.push_back({panel.taskBonusStatus, bonus});
    rewards_->setItems(rewards);
    // Keeps the row centred by moving it left half a step for each further reward: one reward
    // stands at 135, two start at 90 and three at 45. The max covers an empty list, which would
    // otherwise move the row right by 45.
    rewards_->setX(REWARDS.x - REWARD_STEP / 2 * std::max<i64>(std::ssize(rewards) - 1, 0));
    showStatistics(panel);
  }

  // Needs matchesLeft, so fill must have set it before. With 3 of 10 fights done the progress text
  // gets 10 and (3/10), and 7 matches remain. Once the reward has been received, a notice replaces
  // the progress.
  void showTask(const RaceStage& now, const Of<GC_CROSS_RANK_PANEL>& panel) {
    const Text needed = std::to_string(panel.totalQuestTimes);
    task_->setText(tr(now.task));
    progress_->setText(
        panel.taskBonusStatus == RECEIVED
            ? tr("RankRace.receivedTip")
            : tr(now.progress, needed, "(" + std::to_string(panel.battltTimes) + "/" + needed + ")"));
    matches_->setText(tr(now.matches, matchesLeft));
  }

  void showStatistics(const Of<GC_CROSS_RANK_PANEL>& panel) {
    auto white = [](const Text& value) { return ColorUtil::addHtmlColor(Ink::VALUE, value); };
    const Text texts[] = {
        tr("RankRace.seasonNumLabel", white(std::to_string(panel.totalBattle))),
        tr("RankRace.seasonWinRateLabel", white(std::to_string(panel.winRate) + "%")),
        tr("RankRace.seasonRankLabel",
           white(panel.currRank == 0 ? tr("crossCountyTeam.noRank") : std::to_string(panel.currRank)))};
    // Both sets are written whatever the stage, so the one that becomes visible is up to date.
    for (std::size_t i = 0; i < 3; ++i) {
      lines_[i]->setText(texts[i]);
      finalLines_[i]->setText(texts[i]);
    }
  }

  void match() {
    // Without matches left the search does not open and a tip appears instead; stages other than
    // the regular season share the second tip.
    if (matchesLeft > 0) return WindowManager::setCurrentWindow(WINDOW_MATHPLAYER);
    TipManager::bubble(stage == REGULAR ? tr("RankRace.cannotMatchTip1") : tr("RankRace.cannotMatchTip2"),
                       nullptr, {.color = Ink::WARNING});
  }

  void claim() {
    // The command can arrive at any time, so the status is tested again here. In stages other than
    // these two nothing is sent.
    if (!canReceive) return;
    if (stage == REGULAR) CG_CROSS_RANK_NORMAL_REWARD();
    if (stage == SPRINT) CG_CROSS_RANK_SPRINT_REWARD();
  }

  // Until the first panel arrives these defaults hold, so a tap on the match button gives a tip
  // and a claim does nothing.
  i32 stage = 0, matchesLeft = 0;
  bool canReceive = false;
  ContestStages<RaceStage> stages_{STAGES};
  EdgeAreas areas_;
  Group *scene_ = nullptr, *statistics_ = nullptr, *finalStatistics_ = nullptr;
  GImage *strip_ = nullptr, *title_ = nullptr, *grade_ = nullptr;
  GLabel *name_ = nullptr, *period_ = nullptr, *gradeName_ = nullptr, *score_ = nullptr, *task_ = nullptr,
         *progress_ = nullptr, *matches_ = nullptr;
  GLabel *lines_[3], *finalLines_[3];
  GButton* ranking_ = nullptr;
  Group* teams_ = nullptr;
  GList* rewards_ = nullptr;
};

const ViewClass<RankRaceScreen> rankRaceScreen;

}  // namespace
}  // namespace game
