/*
 * Shows the week's tasks and a bar of rewards that open as the week's score grows. The window asks
 * for its panel, and fill() sets the score, the countdown, the marks and the task list from that
 * one answer. When all tasks are finished a picture takes the place of the list, while the score
 * and its rewards stay in view. Tasks and marks are claimed by separate requests, each with its
 * own id.
 */
#include "game/component/kit.h"
#include "game/component/milestone_bar.h"
#include "game/module/quests/quest/task_progress.h"
#include "game/net/message/weektask.h"

namespace game {
namespace {

using namespace WeektaskCGMessage;
using namespace WeektaskGCMessage;

struct WeekMissionRender final : TaskRow<WeekTaskInfoMsgData> {
  WeekMissionRender() : TaskRow({.width = 904}) {}
  Task describe(const WeekTaskInfoMsgData& task) override {
    // The stage is named only for tasks with more than one, so a task with a single stage shows
    // its bare name.
    Text stage = task.allStage > 1 ? " " + tr("WeekMission.stage", task.nowStage, task.allStage) : Text();
    Text score = ColorUtil::addHtmlColor(Ink::AMOUNT, tr("WeekMission.gain", task.score));
    return withProgress({.title = task.taskName + stage,
                         .text = task.taskDes + "  " + score,
                         .rewards = task.rewards,
                         .state = claimOf(task.taskState),
                         .isGuess = true},
                        task.completionSchedule, task.completionConditions);
  }
  void claim(const WeekTaskInfoMsgData& task) override { CG_RECEIVE_TASK_REWARDS(task.taskId); }
};

// The week's tasks, and the rewards that their score opens.
class WeekMissionWindow final : public TabWindow {
 public:
  WeekMissionWindow()
      : TabWindow({.textures = "weekMission", .textureID = WindowType::WINDOW_EVERYWEEK_MISSION}) {}

 private:
  void initialize() override {
    // The gap between marks is derived from the bar's length: 748 * 120 / 903 is about 99.4. A
    // change of BAR scales it in proportion.
    constexpr float BAR = 748, STEP = BAR * 120 / 903;
    addIcon({0, 0, 940, 548}, ResourcePath::getBackgrounds("na_bg"));
    addImage({12, 8, 916, 36}, "wenbg");
    addImage({22, 13, 26, 26}, "zm_kuang_time");
    reset_ = addCountdown({54, 12, 500}, ClockType::CLOCK_WEEKTASK_RESETTIME,
                          {.says = "WeekMission.countdown", .style = Looks::WARNING});
    addImage({8, 46, 130, 122}, "scorebg");
    addImage({24, 132, 98, 26}, "weekscore");
    score_ = addLabel(
        {14, 78, 118, 44}, {},
        {.style = StyleManager::STYLE_ARTNUMBER_NEW, .align = Align::Center, .size = 32, .shrinks = true});
    addLabel({26, 132, 94, 26}, "WeekMission.score",
             {.style = Looks::TINY, .align = Align::Center, .shrinks = true});
    // The widget is made wider than the bar by OVERHANG, so that BAR stays the length that STEP is
    // worked out from.
    marks_ = addMilestones({142, 50, BAR + MilestoneBar::OVERHANG}, CG_RECEIVE_SCORE_REWARDS);
    marks_->setStep(STEP);
    tasks_ = addList<WeekMissionRender>({14, 176, 914, 364},
                                        {.gap = 4, .selectable = false, .bar = ScrollBarMode::Fixed});
    // Stands at the same place as the task list, so fill() must show only one of the two.
    finished_ = addGroup({14, 176}, {.hidden = true});
    finished_->addImage({0, 0, 912, 364}, "taskoverbg");
    finished_->addImage({366, 50, 180, 180}, "pleasewait");
    finished_->addLabel({56, 250, 800}, "WeekMission.allFinished",
                        {.style = Looks::LARGE, .align = Align::Center});
    addHelp({884, 4}, 124, "WeekMission.title");
    asks(CG_REQUEST_WEEK_TASK_PANEL, GC_WEEK_TASK_PANEL, &WeekMissionWindow::fill);
  }
  void fill(const Of<GC_WEEK_TASK_PANEL>& panel) {
    score_->setText(std::to_string(panel.weekScore));
    // Started anew from the time left in each panel, so the clock follows the server's latest
    // answer.
    reset_->start(panel.leftTime);
    List<Milestone> marks;
    for (const WeekTaskScoreRewardInfoMsgData& reward : panel.scoreRewards)
      marks.push_back({.threshold = static_cast<double>(reward.needScore),
                       .state = claimOf(reward.rewardState),
                       .rewards = reward.rewards,
                       .id = reward.rewardId,
                       .isGuess = true});
    marks_->show(panel.weekScore, marks);
    finished_->setVisible(panel.allFinished);
    tasks_->setVisible(!panel.allFinished);
    // Once all is finished the list is hidden and keeps its old rows, as nobody sees them.
    if (!panel.allFinished) tasks_->setItems(panel.tasks);
  }

  Countdown* reset_ = nullptr;
  GLabel* score_ = nullptr;
  MilestoneBar* marks_ = nullptr;
  GList* tasks_ = nullptr;
  Group* finished_ = nullptr;
};

const ViewClass<WeekMissionWindow> weekMissionWindow{WindowType::WINDOW_EVERYWEEK_MISSION};

}  // namespace
}  // namespace game
