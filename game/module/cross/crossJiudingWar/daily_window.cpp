/*
 * A tab page with the daily tasks, a bar of milestones and the time until new tasks. The request
 * named in initialize leads to fill, which sorts the tasks, converts the milestones and starts the
 * countdown. If the reply has no time left, fill schedules another request itself, with growing
 * pauses, until a reply brings a new countdown. Rewards are claimed from the task rows and the
 * milestone bar, each with its own message.
 */
#include "game/component/kit.h"
#include "game/component/milestone_bar.h"
#include "game/component/task_row.h"
#include "game/module/country/country/country_parts.h"
#include "game/net/message/crossjiuding.h"

namespace game {
namespace {

using namespace CrossjiudingCGMessage;
using namespace CrossjiudingGCMessage;

// Translates a task of the message into the general form that TaskRow displays. The claim is sent
// with the group's id, so the server is told the group and not a single task.
struct CrossJiudingWarDailyMaskRenderer final : TaskRow<JiuDingQuestMsgModelData> {
  static constexpr float WIDTH = 694;
  CrossJiudingWarDailyMaskRenderer() : TaskRow({.width = WIDTH}) {}
  Task describe(const JiuDingQuestMsgModelData& task) override {
    return {.title = task.desc,
            .done = Value(task.questValue).toNumber(),
            .needed = Value(task.destValue).toNumber(),
            .rewards = task.bonusInfos,
            .state = claimOf(task.rewardState)};
  }
  void claim(const JiuDingQuestMsgModelData& task) override { CG_CROSS_JIUDING_QUEST_REWARD(task.groupId); }
};

// The daily tasks, and the milestone rewards for completing several of them.
class CrossJiudingWarDailyMaskWindow final : public TabWindow {
  static constexpr i32 HELP = 158;

  void initialize() override {
    setHelp(HELP, "CrossJiudingWar.personMaskHelpTitle");
    setTabBackground("bgHero");
    addPanel({10, 10, 220, 400}, Panel::Raised);
    Group* window = addGroup({14, 14});
    // The portrait is larger than its frame. Placed at -146, it shows only its columns 146 to 358
    // in the clip of 212, and the rest is cut off.
    window->setClip(Rect{0, 0, 212, 392});
    minister_ = window->addIcon({-146, 20, 503, 473});
    addPanel({14, 18, 212, 64}, Panel::Plate);
    addLabel({18, 22, 204}, "CrossJiudingWar.maskCountdown",
             {.style = Looks::CAPTION, .align = Align::Center, .shrinks = true});
    left_ = addCountdown({18, 50, 204}, ClockType::CLOCK_CROSSJIUDING_DAILY_CD,
                         {.style = Looks::VALUE, .align = Align::Center},
                         &CrossJiudingWarDailyMaskWindow::askAgain);
    addLabel({240, 8, CrossJiudingWarDailyMaskRenderer::WIDTH}, "CrossJiudingWar.maskTip",
             {.style = Looks::HINT, .align = Align::Center, .shrinks = true});
    tasks_ = addList<CrossJiudingWarDailyMaskRenderer>(
        {240, 36, CrossJiudingWarDailyMaskRenderer::WIDTH, 374}, {.gap = 3, .selectable = false});

    addPanel({10, 416, 924, 126}, Panel::Raised);
    addLabel({20, 440, 190}, "CrossJiudingWar.dailyFinishTip",
             {.style = Looks::SMALL, .align = Align::Center});
    addLabel({20, 500, 190}, "CrossJiudingWar.finishTip",
             {.style = Looks::HINT, .align = Align::Center, .shrinks = true});
    steps_ = addMilestones({222, 418, 700}, CG_CROSS_JIUDING_QUEST_ACCUMULATE_REWARD);
    asks(CG_CROSS_JIUDING_QUEST_PANEL, GC_CROSS_JIUDING_QUEST_PANEL, &CrossJiudingWarDailyMaskWindow::fill);
  }

  void onOpen() override {
    minister_->setSource(ResourcePath::getHeroHalfImage(ResourcePath::getCrossJiudingIconByCountry()));
  }

  void fill(const Of<GC_CROSS_JIUDING_QUEST_PANEL>& panel) {
    List<JiuDingQuestMsgModelData> tasks = panel.questModels;
    // Claimable tasks come first, unfinished ones next and claimed ones last, each part ordered by
    // group. Group 1 claimed, group 2 unfinished and group 3 claimable are thus listed as 3, 2, 1.
    std::ranges::stable_sort(tasks, {}, [](const JiuDingQuestMsgModelData& task) {
      const i32 turn = task.rewardState == RewardState::CLAIMABLE ? 0
                       : task.rewardState == RewardState::CLAIMED ? 2
                                                                  : 1;
      return std::pair(turn, task.groupId);
    });
    tasks_->setItems(tasks);

    List<Milestone> steps;
    for (const JiuDingQuestAccumulateMsgModelData& step : panel.questAccumulateModels)
      steps.push_back({.threshold = static_cast<double>(step.questCount),
                       .state = claimOf(step.rewardState),
                       .rewards = step.bonusInfos,
                       .id = step.id});
    steps_->show(panel.currAccumulateQuest, steps);
    left_->start(panel.countDown);
    // A running countdown ends the series of repeated requests, so the next series starts again
    // without a pause.
    if (panel.countDown != 0) return void(pause_ = 0);
    // Drops a request that is still waiting, so that several replies in a row do not each leave a
    // timer behind.
    clearTimer(asking_);
    asking_ = setTimeout(whileOpen(), pause_, &CrossJiudingWarDailyMaskWindow::askAgain);
    // Sets the pause for the next round, after the current one was used. The pauses run 0, 1000,
    // 2000, 4000 and so on to 32000, and then stay at 60000.
    pause_ = std::clamp<i64>(2 * pause_, 1000, 60'000);
  }

  GIcon* minister_ = nullptr;
  Countdown* left_ = nullptr;
  i64 pause_ = 0;  // milliseconds before the next request, while the server has no new tasks yet
  TimerId asking_ = 0;
  GList* tasks_ = nullptr;
  MilestoneBar* steps_ = nullptr;
};

const ViewClass<CrossJiudingWarDailyMaskWindow> dailyWindow{WindowType::WINDOW_CROSS_JIUDING_DAILY_MASK};
const TabGroup crossJiudingMaskGroup{WindowType::GROUP_CROSS_JIUDING_MASK,
                                     {WindowType::WINDOW_CROSS_JIUDING_DAILY_MASK},
                                     {.texture = "crossJiudingWar"}};

}  // namespace
}  // namespace game
