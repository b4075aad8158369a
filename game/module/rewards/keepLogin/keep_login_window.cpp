/*
 * Shows the login days as columns with rewards in two tracks, where the second track has to be
 * activated with diamonds. The reply to the panel request reaches fill, which shows or hides the
 * offer, the texts and the purse according to the activation state. It also puts the second track
 * and its state into the player model, from which the rows read them when they are filled. For
 * this reason the model has to be set before the list gets its items.
 */
#include "game/component/kit.h"
#include "game/model/capital_type.h"
#include "game/model/player_model_locator.h"
#include "game/module/rewards/common/reward_parts.h"
#include "game/net/message/continuousbonus.h"

namespace game {
namespace {

using namespace ContinuousbonusCGMessage;
using namespace ContinuousbonusGCMessage;
using namespace ClockType;
using namespace BonusActivation;

void openDiamonds() { WindowManager::showWindow(WindowType::WINDOW_PREMIUM_DIAMOND); }

// Adds to the reward what a row can't work out alone, as the number of logins is known only to the
// window's fill.
struct LoginDay : ContinuousRewardData {
  i32 number;
  bool isReached;
};

struct KeepLoginItem final : RowOf<LoginDay> {
  KeepLoginItem() { setSize(TrackColumn::WIDTH, TrackColumn::HEIGHT); }
  // The upper part is claimed with the row's own data and the lower one with superReward. Both are
  // read at the click, so they belong to the day the row shows then.
  TrackColumn* column =
      put({}, make<TrackColumn>([this] { claim(*item()); }, [this] { claim(superReward); }));
  ContinuousRewardData superReward;

  static void claim(const ContinuousRewardData& reward) {
    CG_CONTINUOUS_BONUS_RECEIVE_REWARD(reward.day, reward.cbType);
  }

  void fill(const LoginDay& elite) override {
    // Rows may be filled again, so a day without a match in the second track must not keep the
    // reward of an earlier fill.
    superReward = {};
    // The pointer is null if no such list is stored, and the reward then stays empty.
    if (auto* track = player().superRewardKL.as<List<ContinuousRewardData>>())
      if (auto found = std::ranges::find(*track, elite.day, &ContinuousRewardData::day);
          found != track->end())
        superReward = *found;
    column->setStep(elite.number, tr("DailySign.day", elite.number));
    column->upper->show(elite.bonusInfos, claimOf(elite.rewardState), {.isReached = elite.isReached});
    column->lower->show(superReward.bonusInfos, claimOf(superReward.rewardState),
                        {.isLocked = player().canActivationKL != ACTIVATED, .isReached = elite.isReached});
  }
};

// A reward for each day of logging in. A second reward per day can be unlocked with diamonds.
class KeepLoginWindow final : public TextureWindow {
 public:
  KeepLoginWindow()
      : TextureWindow({.textures = "keepLogin", .textureID = 21900, .releasesTextures = true}) {}

 private:
  void initialize() override {
    viewPort = Rect{0, 0, 1120, 560};
    addIcon({0, 0, 1120, 560}, ResourcePath::getBackgrounds("kl_bg"));
    addLabel({330, 24, 660, 56}, "keepLogin.titleHelp", centredLine(Looks::HEADLINE));
    addHelp({1004, 18}, 109, "keepLogin.titleHelp");
    addClose({1058, 18});

    addIcon({14, 40, 300, 282}, ResourcePath::getHeroHalfImage(20008))->setTouchable(false);
    addPanel({24, 316, 280, 222}, Panel::Window);
    Group* info = addColumn({38, 332, 252}, {.gap = 6, .align = Align::Center});
    constexpr LabelLook LINE{.style = Looks::SMALL, .align = Align::Center, .html = true, .hidden = true};
    state_ = info->addLabel({.width = 252}, {}, LINE);
    // At the end of the offer the panel is requested again, so the reply can bring the new
    // activation state.
    offerEnds_ = info->addCountdown(
        {.width = 252}, CLOCK_KEEP_LOGIN_REWARD_END,
        {.says = "keepLogin.openTimeoutLabel", .style = Looks::SMALL, .align = Align::Center},
        &KeepLoginWindow::askAgain);
    offerEnds_->setVisible(false);
    price_ = info->addAmount({.width = 252}, {.align = Align::Center, .hidden = true});
    activate_ = info->addButton({.width = 168, .height = 50}, "keepLogin.jihuoBtn",
                                &KeepLoginWindow::activate, {.hidden = true});
    pickUp_ = info->addLabel({.width = 252}, "keepLogin.pickDesc1", LINE);
    pickUpEnds_ = info->addLabel({.width = 252}, {}, LINE);

    purse_ = addGroup({330, 104}, {.hidden = true});
    purse_->addPanel({0, 0, 170, 40}, Panel::Plate);
    diamonds_ = purse_->addAmount({10, 5, 150});
    purse_->addButton({176, 0, 48, 40}, Text("+"), openDiamonds, {.name = "diamondBtn"});
    days_ = addLabel({700, 108, 396, 32}, {},
                     {.style = Looks::OVER_SCENE, .align = Align::Right, .shrinks = true});

    addPanel({322, 156, 778, 314});
    addImage({338, 208, 68, 68}, "reward_title1");
    addLabel({326, 278, 92, 26}, "keepLogin.elite", centredLine(Looks::CAPTION));
    addImage({338, 346, 68, 68}, "reward_title2");
    addLabel({326, 416, 92, 26}, "keepLogin.super", centredLine(Looks::CAPTION));
    rewards_ =
        addList<KeepLoginItem>({468, 168, 5 * TrackColumn::WIDTH, TrackColumn::HEIGHT},
                               {.kind = ListLayout::Kind::Horizontal, .selectable = false, .arrows = true});
    addLabel({330, 484, 762}, "keepLogin.rewardDesc",
             {.style = Looks::OVER_SCENE, .align = Align::Center, .html = true});
    asks(CG_CONTINUOUS_BONUS_PANEL, GC_CONTINUOUS_BONUS_PANEL, &KeepLoginWindow::fill);
  }

  void onOpen() override { rewards_->reset(); }

  void fill(const Of<GC_CONTINUOUS_BONUS_PANEL>& panel) {
    held_ = panel.currentDiamond;
    cost_ = panel.diamondCost;
    price_->show(CapitalType::DIAMOND, cost_);
    diamonds_->show(CapitalType::DIAMOND, held_);
    days_->setText(tr("keepLogin.loginDay", panel.loginDay));
    // The text is set in other states too, but is then hidden.
    state_->setVisible(panel.activationState == ACTIVATED || panel.activationState == MISSED);
    state_->setText(panel.activationState == ACTIVATED ? tr("keepLogin.jihuoDesc")
                                                       : tr("keepLogin.timeOverActive"));
    for (DisplayObject* part : std::initializer_list<DisplayObject*>{purse_, offerEnds_, price_, activate_})
      part->setVisible(panel.activationState == ON_OFFER);
    pickUp_->setVisible(panel.prizeTime > 0);
    pickUpEnds_->setVisible(panel.prizeTime > 0);
    offerEnds_->start(panel.endTime);
    if (panel.endPrizeTime > 0)
      TimerManager::addClock(CLOCK_KEEP_LOGIN_REWARD, panel.endPrizeTime)
          ->registCallBack(whileOpen(), &KeepLoginWindow::showPickUpTime, &KeepLoginWindow::showPickUpTime);
    // This and the next line must come before setItems. Otherwise the rows would show the lock and
    // the second rewards of the previous reply.
    player().canActivationKL = panel.activationState;
    player().superRewardKL = Value::box(panel.superReward);
    List<LoginDay> days;
    for (const auto& reward : panel.eliteReward) {
      // days.size() is the position of this reward, counted from 0, because the day is added only
      // afterwards. With loginDay 3, number 3 is reached and number 4 is not.
      const i32 number = numberOfDay(reward.day, days.size());
      days.push_back({reward, number, number <= panel.loginDay});
    }
    rewards_->setItems(days);
  }

  // The colour is added as html, which the label accepts through LINE.
  void showPickUpTime() {
    pickUpEnds_->setText(tr("keepLogin.pickDesc2") +
                         ColorUtil::addHtmlColor(Ink::WARNING, shortTimeLeft(CLOCK_KEEP_LOGIN_REWARD)));
  }

  // With 80 diamonds and a price of 100 the player is offered the way to the diamonds, and with
  // exactly 100 is asked to confirm the price. The request to activate goes out only from that
  // second question.
  void activate() {
    if (held_ < cost_)
      askPlayer(tr("keepLogin.diamondNotEnagh"), {this, openDiamonds, tr("countryTask.enter")});
    else
      askPlayer(tr("keepLogin.diamondCostDesc", cost_), {this, [] { CG_CONTINUOUS_BONUS_SUPER_ACTIVE(); }});
  }

  // Both come from the last reply, so activate compares values as old as that reply.
  i32 held_ = 0, cost_ = 0;
  Countdown* offerEnds_ = nullptr;
  GLabel *state_ = nullptr, *pickUp_ = nullptr, *pickUpEnds_ = nullptr, *days_ = nullptr;
  Amount *price_ = nullptr, *diamonds_ = nullptr;
  GButton* activate_ = nullptr;
  Group* purse_ = nullptr;
  GList* rewards_ = nullptr;
};

const ViewClass<KeepLoginWindow> keepLoginWindow{WindowType::WINDOW_KEEP_LOGIN};

}  // namespace
}  // namespace game
