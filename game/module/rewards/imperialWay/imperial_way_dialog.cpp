/*
 * Shows the goals of one step of a programme, with tabs for the periods and a list for the steps.
 * Choosing a tab or a step only sends a request, and the display changes when the reply reaches
 * fill. That stores the period and step first, because showPeriods and showSteps select by them,
 * and starts the clock for the countdown at the end. The step is also kept in the player model, so
 * the next opening asks for it again.
 */
#include "framework/util/number_formatter.h"
#include "game/component/kit.h"
#include "game/component/task_row.h"
#include "game/constant/application_cmd.h"
#include "game/model/player_model_locator.h"
#include "game/module/rewards/common/reward_parts.h"
#include "game/module/rewards/imperialWay/imperial_way_rules.h"

namespace game {
namespace {

using namespace ImperialwayCGMessage;
using namespace ImperialwayGCMessage;

const ClockKey CLOCK_IMPERIAL_WAY{"imperialWay"};

struct ImperialWayRender final : RowOf<ImperialStepTitleMsgModelData> {
  ImperialWayRender() {
    setSize(140, 60);
    addChoiceGlow();
  }
  GImage* ground = addPanel({0, 0, 140, 60}, Panel::Card);
  GLabel* title = addLabel({8, 0, 124, 60}, {}, centredLine(Looks::NAME));

  void fill(const ImperialStepTitleMsgModelData& step) override { title->setText(step.name); }
};

struct ImperialRewardRender final : TaskRow<ImperialStepRewardMsgModelData> {
  ImperialRewardRender() : TaskRow({.width = 660, .rewards = 2}) {}
  // Translates a goal for the common task row. A state other than AHEAD and CLAIMABLE is shown as
  // taken.
  Task describe(const ImperialStepRewardMsgModelData& entry) override {
    return {.title = entry.desc,
            .done = static_cast<double>(entry.currRate),
            .needed = static_cast<double>(entry.distRate),
            .rewards = entry.bonuses,
            .state = entry.state == RewardState::AHEAD       ? Claim::NotYet
                     : entry.state == RewardState::CLAIMABLE ? Claim::Ready
                                                             : Claim::Taken,
            .isGuess = true};
  }
  void claim(const ImperialStepRewardMsgModelData& entry) override { CG_IMPERIAL_WAY_REWARD(entry.id); }
};

// A programme in three periods. Each period has several steps, and each step several goals.
class ImperialWayDialog final : public DialogFlat {
 public:
  ImperialWayDialog()
      : DialogFlat({.title = "ImperialWay.title",
                    .width = 1090,
                    .height = 570,
                    .textures = "imperialWay",
                    .releasesTextures = true}) {}

 private:
  void initialize() override {
    // The tabs count from 0 and the periods from 1, so the second tab asks for period 2. The step
    // is sent as 0, since the current step was chosen for the period shown so far.
    periods_ =
        addTabs({20, 62, 200, 46}, {"ImperialWay.period1", "ImperialWay.period2", "ImperialWay.period3"},
                [](int index) { CG_IMPERIAL_WAY_PANEL(index + 1, 0); });
    left_ =
        addLabel({650, 70, 360, 30}, {}, {.style = Looks::CAPTION, .align = Align::Right, .shrinks = true});
    addHelp({1024, 62}, 91, "ImperialWay.title");
    steps_ = addList<ImperialWayRender>({20, 120, 140, 430}, {.gap = 6, .empty = {}});
    steps_->addEventListener(CHANGE, this, &ImperialWayDialog::onStepChosen);
    addImage({170, 120, 230, 430}, "iw_herobg");
    portrait_ = addIcon({174, 176, 222, 209});
    addPanel({178, 388, 214, 154}, Panel::Plate);
    desc_ = addText({188, 396, 194, 138}, {}, {.style = Looks::SMALL});
    entries_ = addList<ImperialRewardRender>({410, 120, 660, 430}, {.gap = 6, .selectable = false});
    asks([] { CG_IMPERIAL_WAY_PANEL(0, player().lastStepType); }, GC_IMPERIAL_WAY_PANEL,
         &ImperialWayDialog::fill);
  }

  void onClose() override { TimerManager::removeClock(CLOCK_IMPERIAL_WAY); }

  void fill(const Of<GC_IMPERIAL_WAY_PANEL>& panel) {
    // Has to compare before the new values are stored below. A reply for the same period and step
    // leaves the list without a reset.
    if (period_ != panel.unlockTime || step_ != panel.stepType) entries_->reset();
    period_ = panel.unlockTime;
    step_ = player().lastStepType = panel.stepType;
    desc_->setText(panel.desc);
    portrait_->setSource(ResourcePath::getHeroHalfImage(panel.icon));
    showPeriods(panel.timeList);
    showSteps(panel.titleList);
    entries_->setItems(inClaimOrder(panel.rewardList));
    TimerManager::addClock(CLOCK_IMPERIAL_WAY, std::max(panel.countDown, 0))
        ->registCallBack(whileOpen(), &ImperialWayDialog::close, &ImperialWayDialog::showTime);
  }

  void showPeriods(List<ImperialWayTimeMsgModelData> periods) {
    std::ranges::stable_sort(periods, {}, &ImperialWayTimeMsgModelData::unlockTime);
    // Cuts or fills up the list to the number of tabs, so the index below is valid for each entry
    // and each tab gets a state.
    periods.resize(static_cast<std::size_t>(periods_->count()));
    for (int index = 0; const auto& period : periods) {
      periods_->tab(index)->setEnabled(period.unlockState != 0);
      periods_->setRedPoint(index++, period.extraInfo["redPoint"].toBool());
    }
    // Period 3 selects index 2. A period without a tab leaves the selection as it is.
    if (period_ >= 1 && period_ <= periods_->count()) periods_->setSelectedIndex(period_ - 1);
  }

  void showSteps(List<ImperialStepTitleMsgModelData> steps) {
    std::ranges::stable_sort(steps, {}, &ImperialStepTitleMsgModelData::stepType);
    const auto shown = std::ranges::find(steps, step_, &ImperialStepTitleMsgModelData::stepType);
    // Clears the old selection before the items change, because its index could mean another step
    // in the new list. With steps 4, 5, 6 and step_ 5, index 1 is selected afterwards.
    steps_->setSelectedIndex(-1);
    steps_->setItems(steps);
    steps_->setSelectedIndex(shown == steps.end() ? -1 : static_cast<int>(shown - steps.begin()));
  }

  void onStepChosen() {
    const auto* step = steps_->chosen<ImperialStepTitleMsgModelData>();
    // Setting the selection in showSteps may also lead here. The step then equals step_ and no
    // request goes out, which would otherwise bring a new reply and start over.
    if (step && step->stepType != step_) CG_IMPERIAL_WAY_PANEL(period_, step->stepType);
  }

  // The clock counts in milliseconds, and a missing clock gives 0. For 93784 seconds the text gets
  // 1 day, and formatTime gets 7384 * 1000, which is 2 hours, 3 minutes and 4 seconds. Below one
  // day the day part is left out.
  void showTime() {
    constexpr i64 DAY = 24 * 3600;
    const TimerClock* clock = TimerManager::getClock(CLOCK_IMPERIAL_WAY);
    const i64 seconds = clock ? std::max<i64>(std::llround(clock->leftTime() / 1000), 0) : 0;
    const Text days = seconds >= DAY ? std::to_string(seconds / DAY) + tr("ImperialWay.days") + " " : "";
    left_->setText(tr("ImperialWay.downTime", days + NumberFormatter::formatTime(seconds % DAY * 1000)));
  }

  i32 period_ = 0, step_ = 0;  // from the last reply
  Tabs* periods_ = nullptr;
  GLabel *left_ = nullptr, *desc_ = nullptr;
  GList *steps_ = nullptr, *entries_ = nullptr;
  GIcon* portrait_ = nullptr;
};

const ViewClass<ImperialWayDialog> imperialWayDialog{WindowType::WINDOW_IMPERIAL_WAY};

}  // namespace
}  // namespace game
