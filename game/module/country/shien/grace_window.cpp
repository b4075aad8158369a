/*
 * Shows how far the country is with its kill goal and lets the player take the buff once the goal
 * is reached. On opening, the window asks for its panel; fill then starts the countdown and
 * chooses from stage, time and kills which labels and which button are visible. When the countdown
 * ends, the window closes.
 */
#include "game/component/kit.h"
#include "game/module/country/country/country_parts.h"
#include "game/net/message/oblige.h"

namespace game {
namespace {

using namespace ApplicationCMD;

// The number of kills that the country must reach, and the buff that all players get then.
class ShiEnWindow final : public DialogFlat {
 public:
  ShiEnWindow()
      : DialogFlat({.title = "Shien.shienworld",
                    .width = 860,
                    .height = 520,
                    .textures = "shien",
                    .textureID = WindowType::WINDOW_SHI_EN,
                    .releasesTextures = true}) {}

 private:
  void initialize() override {
    addImage({28, 74}, "ground");
    addLabel({390, 80, 390}, "Shien.attention", {.style = Looks::SMALL});
    addHeading({390, 190, 440}, "Shien.wholecountrygoal");
    goal_ = addRow({400, 236}, {.gap = 16});
    // The three labels share a row; fill shows those that fit, so the others take no part in the
    // result.
    reached_ = goal_->addLabel(NEXT, "Shien.achieve", {.style = Looks::GOOD, .hidden = true});
    missed_ = goal_->addLabel(NEXT, "Shien.unachieve", {.style = Looks::WARNING, .hidden = true});
    kills_ = goal_->addLabel(NEXT, {}, {.style = Looks::VALUE});
    addHeading({390, 290, 440}, "Shien.mybuff");
    uses_ = addBar({400, 336, 420, 26});
    blessing_ = addLabel({400, 372, 420}, {}, {.style = Looks::CAPTION, .align = Align::Center});
    left_ = addCountdown(
        {400, 446, 420}, ClockType::CLOCK_SHI_EN,
        {.says = "Shien.shiencd", .hidesAtEnd = true, .style = Looks::WARNING, .align = Align::Center},
        CLOSES);
    take_ = addButton({526, 432}, "Shien.shien", ObligeCGMessage::CG_REQUEST_OBLIGE, {.hidden = true});
    addHelp({790, 76}, 88, "Shien.shuoming");
    asks(ObligeCGMessage::CG_OBLIGE_PANEL, GC_OBLIGE_PANEL, &ShiEnWindow::fill);
  }

  // Stopped because its end action would otherwise close the window after it has been opened
  // again.
  void onClose() override { left_->stop(); }

  void fill(const Of<GC_OBLIGE_PANEL>& grace) {
    using namespace ObligeStage;
    // Started before the check below, so the clock follows the server even for a stage that
    // changes nothing else.
    left_->start(grace.countDown);
    // Other stages and a negative time leave the remaining controls as they were.
    if ((grace.stage != REACHED && grace.stage != RUNNING) || grace.countDown < 0) return;
    // The server counts the uses spent, but the bar shows those left: 10 in all with 3 used gives
    // 7 of 10.
    const double most = grace.buffNumCount.toNumber(), unused = most - grace.buffUsedCount.toNumber();
    uses_->show(unused, most);
    uses_->setStateText({});
    blessing_->setText(grace.isObliged ? tr("Shien.shadi1", unused, most) : tr("Shien.unjihuo"));
    // REACHED counts as met at any time. While RUNNING, the goal is met only with time left and
    // the kills equal to the goal; at countDown 0 the failure label appears beside the kill count
    // instead.
    const bool isMet =
        grace.stage == REACHED || (grace.countDown > 0 && grace.killFinishedNum == grace.killGoalNum);
    kills_->setText(tr("Shien.shadi", grace.killFinishedNum.toString(), grace.killGoalNum.toString()));
    kills_->setVisible(!isMet);
    reached_->setVisible(isMet);
    missed_->setVisible(grace.stage == RUNNING && grace.countDown == 0);
    // While time remains after reaching the goal the button stays hidden, and it appears at
    // exactly 0.
    take_->setVisible(grace.stage == REACHED && grace.countDown == 0);
  }

  Group* goal_ = nullptr;
  GLabel *reached_ = nullptr, *missed_ = nullptr, *kills_ = nullptr, *blessing_ = nullptr;
  GProgressBar* uses_ = nullptr;
  Countdown* left_ = nullptr;
  GButton* take_ = nullptr;
};

const ViewClass<ShiEnWindow> shiEnWindow{WindowType::WINDOW_SHI_EN};

}  // namespace
}  // namespace game
