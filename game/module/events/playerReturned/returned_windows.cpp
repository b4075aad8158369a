// The programme for returning players: gifts on seven days, and tasks that earn coins for a shop.
#include "game/base/timer_manager.h"
#include "game/component/bonus.h"
#include "game/component/help_button.h"
#include "game/component/kit.h"
#include "game/component/milestone_bar.h"
#include "game/component/task_row.h"
#include "game/constant/application_cmd.h"
#include "game/model/player_model_locator.h"
#include "game/module/events/playerReturned/returned.h"
#include "game/module/quests/quest/task_progress.h"

namespace game {
namespace {

using namespace PlayercomebackCGMessage;
using namespace PlayercomebackGCMessage;

// Shows two tabs of the programme for returning players: the gifts of seven days, and the daily
// tasks with a bar of milestones. Each tab requests its panel and rebuilds its view in fill when
// the reply arrives. The gift tab keeps the received days, so switching between them needs no
// request, while the task tab asks the server for each newly chosen day. Days count from 1 in
// messages and texts but from 0 in lists, so the conversions must stay in step.
constexpr i32 DAYS = 7;

// ---- the gifts of seven days

class PlayerReturnedBonusPanel final : public Group {
 public:
  explicit PlayerReturnedBonusPanel(Parts* view) : Group(view) {
    addPanel({0, 0, 900, 310}, Panel::Plate);
    day_ = addLabel({0, 18, 900, 36}, {}, {.style = Looks::TITLE, .align = Align::Center});
    rewards_ = put({0, 52}, Bonus::of<BonusItemNormalColor>(0, 0, 900, false, 130));
    // The day is read when the button is pressed, not when it is created, so the request names the
    // gift that show displayed last.
    claim_ = addClaim({350, 228, 200, 58}, [this] { CG_REQ_COMEBACK_BONUS(shownDay_); });
  }
  void show(const PlayerComeBackBonusData& day) {
    shownDay_ = day.day;
    day_->setText(tr("PlayerReturned.day", day.day));
    rewards_->setData(day.bonus);
    claim_->show(claimOf(day.bonusState, ComeBackState::CLAIMABLE, ComeBackState::CLAIMED), IS_GUESS);
  }

 private:
  i32 shownDay_ = 0;
  GLabel* day_ = nullptr;
  Bonus* rewards_ = nullptr;
  ClaimButton* claim_ = nullptr;
};

class PlayerReturnedWindow final : public TabWindow {
 public:
  PlayerReturnedWindow()
      : TabWindow({.textures = "playerReturned",
                   .textureID = WindowType::GROUP_PLAYER_RETURNED,
                   .releasesTextures = true}) {}

 private:
  void initialize() override {
    addImage({2, 0}, "playerReturned_bg");
    addPanel({240, 10, 460, 44}, Panel::Plate);
    left_ = addLabel({250, 18, 440, 30}, {}, {.align = Align::Center, .shrinks = true});
    addHelp({886, 10}, 55, "PlayerReturned.helpTitle");
    // Seven buttons of width 122 at a distance of 129 run from x 22 to x 918. The day counts from
    // 1, while tabs_ and choose count from 0.
    for (i32 day = 1; day <= DAYS; ++day)
      tabs_[day - 1] =
          addPictureButton({22 + 129.f * (day - 1), 84, 122, 92},
                           PictureFamily{"playerReturned_btn_day_", "playerReturned_btn_day_1"}[day],
                           [this, day] { choose(day - 1); });
    panel_ = put({20, 206}, make<PlayerReturnedBonusPanel>(this));
    // Stays hidden until choose has a gift to show, since the panel has no content before the
    // first message.
    panel_->setVisible(false);
    asks(CG_REQ_PLAYER_COMEBACK_PANEL, GC_PLAYER_COMEBACK_PANEL, &PlayerReturnedWindow::fill);
  }
  // Also ends the callbacks that write into this window; fill adds the clock again with the next
  // panel.
  void onClose() override { TimerManager::removeClock(ClockType::CLOCK_HUIGUI_COUNTDOWN); }

  void fill(const Of<GC_PLAYER_COMEBACK_PANEL>& panel) {
    // Kept beyond the message, because a press on a day button reads the gift from here later.
    days_ = panel.days;
    // The value is divided by 1000 and rounded down for the clock, and a negative result becomes
    // 0. Without extra data no clock is started by this message.
    if (!panel.extraInfo.empty())
      TimerManager::addClock(ClockType::CLOCK_HUIGUI_COUNTDOWN,
                             std::max(std::floor(panel.extraInfo["endTime"].toNumber() / 1000), 0.))
          ->registCallBack(this, &PlayerReturnedWindow::onOver, &PlayerReturnedWindow::showLeft);
    // Selects the first claimable gift, else the next future gift, else the last gift.
    for (i32 state : {ComeBackState::CLAIMABLE, ComeBackState::AHEAD}) {
      // The outer loop goes by state, so a claimable gift wins over a future one wherever it
      // stands. If days 1 and 2 are claimed, day 3 is claimable and day 4 lies ahead, index 2 is
      // chosen.
      const auto found = std::ranges::find(days_, state, &PlayerComeBackBonusData::bonusState);
      if (found != days_.end()) return choose(static_cast<i32>(found - days_.begin()));
    }
    choose(DAYS - 1);
  }
  void choose(i32 index) {
    // Goes through all buttons, so that the previous selection is cleared along with setting the
    // new one.
    for (i32 i = 0; i < DAYS; ++i) tabs_[i]->setSelected(i == index);
    // Before the first message, or with fewer than seven days in it, there may be no gift for the
    // button. Only the selection changes then.
    if (index >= std::ssize(days_)) return;
    panel_->setVisible(true);
    panel_->show(days_[index]);
  }
  void showLeft() {
    const TimerClock* clock = TimerManager::getClock(ClockType::CLOCK_HUIGUI_COUNTDOWN);
    // A missing clock and an expired one both give an empty text, which the next line turns into
    // zeros.
    const Text left = clock ? returnTimeLeft(*clock) : Text();
    left_->setText(left.empty() ? "00:00:00" : tr("PlayerReturned.countdownTitle") + " " + left);
  }
  // Writes the zeros itself, because no further tick follows once the clock is removed.
  void onOver() {
    left_->setText("00:00:00");
    TimerManager::removeClock(ClockType::CLOCK_HUIGUI_COUNTDOWN);
  }

  List<PlayerComeBackBonusData> days_;
  GLabel* left_ = nullptr;
  std::array<GButton*, DAYS> tabs_{};
  PlayerReturnedBonusPanel* panel_ = nullptr;
};

// ---- the tasks of a day

struct ReturnDay {
  i32 indexs = 0;  // counted from 1
  i32 curDay = 0;  // number of unlocked days
};

struct PlayerReturnDayButton final : RowOf<ReturnDay> {
  PlayerReturnDayButton() {
    setSize(126, 48);
    addChoiceGlow();
  }
  GImage* ground = addPanel({0, 0, 126, 48}, Panel::Card);
  GLabel* label =
      addLabel({6, 10, 114, 30}, {}, {.style = Looks::NAME, .align = Align::Center, .shrinks = true});
  GImage* lock = addImage({98, 12, 20, 24}, "lockImg");
  void fill(const ReturnDay& day) override {
    // With three days unlocked, day 3 is open and days 4 to 7 carry the lock. This affects only
    // the look of the button; chooseDay does not check it.
    const bool isLocked = day.indexs > day.curDay;
    label->setText(tr("PlayerReturned.day", day.indexs));
    label->setColor(isLocked ? Ink::HINT : Ink::TITLE);
    lock->setVisible(isLocked);
  }
};

struct PlayerReturnRewardItem final : TaskRow<PlayerComeBackTaskInfoMsgData> {
  PlayerReturnRewardItem() : TaskRow({.width = 900, .rewards = 1}) {}
  Task describe(const PlayerComeBackTaskInfoMsgData& task) override {
    // The points and coins are coloured through markup inside the text, so that they can follow
    // the description in the same label.
    const Text gains =
        ColorUtil::addHtmlColor(Ink::AMOUNT, tr("HuiGui.gains", task.activation, task.comeBackCoin));
    return withProgress({.title = task.taskName,
                         .text = task.taskDes + "  " + gains,
                         .state = claimOf(task.taskState, TaskState::CLAIMABLE, TaskState::CLAIMED),
                         .isGuess = true},
                        task.taskSchedule, task.taskTarget);
  }
  void claim(const PlayerComeBackTaskInfoMsgData& task) override {
    CG_PLAYER_COMEBACK_TASK_REWARD(task.taskId);
  }
};

class PlayerReturnRewardWindow final : public TabWindow {
 public:
  PlayerReturnRewardWindow()
      : TabWindow({.textures = "playerReturned",
                   .textureID = WindowType::GROUP_PLAYER_RETURNED,
                   .releasesTextures = true}) {}

 private:
  void initialize() override {
    setHelp(160, "TabWindow.title9752");
    dayList_ = addList<PlayerReturnDayButton>(
        {20, 8, 900, 48}, {.kind = ListLayout::Kind::Horizontal, .gap = 3, .pages = true});
    // The listener also hears selections made by code, which is why chooseDay compares the index
    // with askedDay_.
    dayList_->addEventListener(CHANGE, this, &PlayerReturnRewardWindow::chooseDay);
    addPanel({20, 66, 900, 136}, Panel::Raised);
    addLabel({32, 88, 140, 30}, "HuiGui.huiyuedu",
             {.style = Looks::CAPTION, .align = Align::Center, .shrinks = true});
    points_ =
        addLabel({32, 120, 140, 40}, {}, {.style = Looks::TITLE, .align = Align::Center, .shrinks = true});
    milestones_ = addMilestones({180, 76, 730}, CG_PLAYER_COMEBACK_ACTIVATION_REWARD);
    tasks_ = addList<PlayerReturnRewardItem>({20, 212, 900, 326}, {.gap = 6, .selectable = false});
    // Day 0 leaves the choice to the server, and the reply names the day that showDays selects.
    // The lambda is needed to pass that argument.
    asks([] { CG_REQ_PLAYER_COMEBACK_TASK_PANEL(0); }, GC_PLAYER_COMEBACK_TASK_PANEL,
         &PlayerReturnRewardWindow::fill);
  }
  // The next panel after opening rebuilds the row of days, so it follows the day that the server
  // names.
  void onOpen() override { isFirstPanel_ = true; }

  void fill(const Of<GC_PLAYER_COMEBACK_TASK_PANEL>& panel) {
    player().set(player().curReturnDay, panel.unlockDays);
    points_->setText(std::to_string(panel.currActivation));
    tasks_->setItems(panel.taskInfos);
    // The flag is read and cleared in one step. Later panels answer a chosen day or a claimed
    // reward, and rebuilding the row for them would disturb the player's selection.
    if (std::exchange(isFirstPanel_, false)) showDays(panel.day, panel.unlockDays);

    // All milestones have equal width on the bar, whatever their number of points.
    double reached = 0;
    List<Milestone> milestones;
    for (const PlayerComeBackActivationInfoMsgData& milestone : panel.activationInfos) {
      // Each milestone adds at most one unit, and the units are summed. Percentages of 100, 50 and
      // 0 give 1.5, which lies halfway between the first and the second milestone.
      reached += std::min(milestone.percent, 100) / 100.;
      // The size is read before the new entry is added, so the thresholds become 1, 2, 3 and match
      // the units of reached. The real number of points appears only in the caption.
      milestones.push_back({.threshold = static_cast<double>(milestones.size()) + 1,
                            .state = milestone.rewardState == ActivationState::CLAIMABLE ? Claim::Ready
                                     : milestone.rewardState == ActivationState::AHEAD   ? Claim::NotYet
                                                                                         : Claim::Taken,
                            .rewards = milestone.reward,
                            .caption = std::to_string(milestone.activationTarget),
                            .id = milestone.rewardId});
    }
    milestones_->show(reached, milestones);
  }
  void showDays(i32 day, i32 unlocked) {
    List<ReturnDay> days;
    for (i32 n = 1; n <= DAYS; ++n) days.push_back({n, unlocked});
    // Must be set before the selection below. The change event then finds the same index in
    // chooseDay and does not request the day that has just arrived.
    askedDay_ = day - 1;
    dayList_->setItems(days);
    dayList_->setSelectedIndex(askedDay_);
  }
  void chooseDay() {
    const i32 index = dayList_->selectedIndex();
    // Ignores an empty selection, which has index -1, and the day already requested.
    if (index < 0 || index == askedDay_) return;
    askedDay_ = index;
    // The list index counts from 0 and the server's days from 1, so index 2 requests day 3.
    CG_REQ_PLAYER_COMEBACK_TASK_PANEL(index + 1);
  }

  i32 askedDay_ = -1;  // index of the requested day
  bool isFirstPanel_ = false;
  GList *dayList_ = nullptr, *tasks_ = nullptr;
  GLabel* points_ = nullptr;
  MilestoneBar* milestones_ = nullptr;
};

const ViewClass<PlayerReturnedWindow> playerReturnedWindow{WindowType::WINDOW_PLAYER_RETURNED};
// Joins the gifts, the tasks and the shop under one group. The group's id is also the textureID of
// each of these windows, so they share one set of textures.
const TabGroup playerReturnedGroup{
    WindowType::GROUP_PLAYER_RETURNED,
    {WindowType::WINDOW_PLAYER_RETURNED, WindowType::WINDOW_PLAYER_RETURNED_DAYREWARD,
     WindowType::WINDOW_PLAYER_RETURNED_SHOP},
    {.texture = "playerReturned"}};
const ViewClass<PlayerReturnRewardWindow> playerReturnRewardWindow{
    WindowType::WINDOW_PLAYER_RETURNED_DAYREWARD};

}  // namespace
}  // namespace game
