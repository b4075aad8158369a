/*
 * Shows one of three panels that share the same place: the count of rewards, a countdown or the
 * reward to claim. One request is sent, and the message that answers it decides which panel
 * appears. The panels start hidden, so none of them is seen before the first reply.
 */
#include "game/component/kit.h"
#include "game/module/rewards/common/reward_parts.h"
#include "game/net/message/bonus.h"

namespace game {
namespace {

using namespace BonusGCMessage;

// The hourly reward. Shows the number of rewards left, and either the time until the next reward or the
// reward to claim.
class HourRewardWindow final : public DialogFlat {
 public:
  HourRewardWindow()
      : DialogFlat({.title = "Bonus.HourTitle",
                    .width = 545,
                    .height = 328,
                    .textures = "dailyReward",
                    .textureID = 3201}) {}

 private:
  void initialize() override {
    constexpr Rect PANEL{200, 70};
    constexpr float WIDTH = 320;
    addIcon({8, 54, 529, 266}, ResourcePath::getBackgrounds("hourrewardBg"));
    addImage({20, 96, 180, 180}, "hour_lantern");

    panelCount_ = addGroup(PANEL, {.hidden = true});
    count_ = panelCount_->addLabel({0, 70, WIDTH}, {}, {.style = Looks::OVER_SCENE, .align = Align::Center});
    draw_ = panelCount_->addButton({76, 170}, "Bonus.hourDraw", BonusCGMessage::CG_DRAW_CLOCK_BONUS);

    panelTime_ = addGroup(PANEL, {.hidden = true});
    panelTime_->addLabel({0, 64, WIDTH, 32}, "Bonus.hourWait", centredLine(Looks::OVER_SCENE));
    // When the countdown ends, the request is sent again, so the server can answer with the panel
    // that now applies.
    left_ = panelTime_->addCountdown({0, 108, WIDTH}, ClockType::CLOCK_HOURREWARD,
                                     {.style = Looks::HEADLINE, .align = Align::Center},
                                     &HourRewardWindow::askAgain);

    panelComplete_ = addGroup(PANEL, {.hidden = true});
    panelComplete_->addLabel({0, 10, WIDTH, 32}, "Bonus.hourReady", centredLine(Looks::OVER_SCENE));
    reward_ = panelComplete_->addItem({112, 56, 96, 96});
    panelComplete_->addButton({76, 170}, "kit.claim", BonusCGMessage::CG_DRAW_CLOCK_BONUS);

    asks(BonusCGMessage::CG_CLOCK_BONUS);
    hears(GC_CLOCK_BONUS_COUNT, [this](const Of<GC_CLOCK_BONUS_COUNT>& reply) {
      // A count of 0 gets its own text instead of a number.
      count_->setText(reply.count > 0 ? tr("Bonus.hourCount", i32{reply.count}) : tr("Bonus.hourNone"));
      showOnly(panelCount_);
    });
    hears(GC_CLOCK_BONUS_TIME, [this](const Of<GC_CLOCK_BONUS_TIME>& reply) {
      left_->start(reply.seconds);
      showOnly(panelTime_);
    });
    hears(GC_CLOCK_BONUS_CONTENT, [this](const Of<GC_CLOCK_BONUS_CONTENT>& reply) {
      reward_->show(Goods(BonusInfoData{reply.bonusType, reply.bonusAmount, {}}));
      // Must follow show, so that the picture found by iconId is the one that stays for an item.
      if (reply.bonusType == Goods::ITEM) reward_->setSource(ResourcePath::getItemImage(reply.iconId));
      showOnly(panelComplete_);
    });
  }

  // Hides the count and the reward, which could be out of date at the next opening until the reply
  // arrives. Only the countdown may stay visible.
  void onClose() override { showOnly(panelTime_->visible() ? panelTime_ : nullptr); }

  // Takes one of the three panels, or nullptr to hide them all. Each call sets all three, so two
  // are never visible together.
  void showOnly(Group* shown) {
    for (Group* panel : {panelCount_, panelTime_, panelComplete_}) panel->setVisible(panel == shown);
  }

  Group *panelCount_ = nullptr, *panelTime_ = nullptr, *panelComplete_ = nullptr;
  GLabel* count_ = nullptr;
  GButton* draw_ = nullptr;
  Countdown* left_ = nullptr;
  ItemIcon* reward_ = nullptr;
};

const ViewClass<HourRewardWindow> hourRewardWindow{WindowType::WINDOW_HOURREWARD};

}  // namespace
}  // namespace game
