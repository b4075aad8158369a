// The wooden oxen event: battle exploits summon oxen, and the player claims their loads.
#include "engine/tween/tween.h"
#include "game/component/bonus.h"
#include "game/component/help_button.h"
#include "game/component/kit.h"
#include "game/component/managers/effect_manager.h"
#include "game/model/capital_type.h"
#include "game/net/message/common.h"
#include "game/net/message/intention.h"
#include "game/net/message/intention_challenges.h"
#include "game/service/paid_action.h"

namespace game {
namespace {

using namespace IntentionCGMessage;
using namespace IntentionGCMessage;
using namespace MuNiuState;

// Drives the event window from the server's panels. Each GC_MUNIU_PANEL goes to MuniuWindow::fill,
// which stores it, refreshes the numbers and the oxen, and decides whether the new state appears
// at once, after a banner or after a pause. showState then turns curState_ into visible parts with
// the matching row of VIEWS. Clicks on oxen and buttons lead to requests, and curState_ changes
// only when the next panel arrives. While isStateDue_ is set, another panel with the same state
// must not bring the display forward.
constexpr i32 WOODEN_OX = 20032;

struct StateView {
  Words line = {}, timeTip = {};  // text at the bottom, and text shown instead of the countdown
  bool hasWagons = false, hasRewards = false, hasButton = false;
};
// The row index is the state number, so the order of the rows must follow the MuNiuState values.
// showState checks the range before it reads a row.
constexpr StateView VIEWS[] = {
    {},
    {},
    {.hasWagons = true},
    {.hasRewards = true, .hasButton = true},
    {.hasRewards = true, .hasButton = true},
    {.line = "Muniu.rewardOver", .hasRewards = true},
    {.line = "Muniu.dayOver", .timeTip = "Muniu.timeTipDay", .hasRewards = true},
    {.line = "Muniu.activityOver", .timeTip = "Muniu.timeTipOver", .hasRewards = true}};

PictureName critPicture(i32 multiple) { return PictureFamily{"js-crit-", "js-crit-any"}[multiple]; }

// An ox. Its load is visible once the player has opened it.
class MuniuRewardSp final : public Group {
 public:
  static constexpr float WIDTH = 250;

  // The position becomes the effect key, which keeps the light effects of the oxen apart. The
  // click handler reads intentionId_ and wagon_ when it runs, so it sends the values of the latest
  // setData.
  MuniuRewardSp(Parts* view, i32 position) : Group(view), key_(std::to_string(position)) {
    light_ = addGroup({WIDTH / 2, 120});
    light_->setTouchable(false);
    addPictureButton({5, 15}, "muniu", [this] { CG_DRAW_MUNIU_PRIZE(intentionId_, wagon_); });
    crit_ = addImage({50, 20, 150, 84}, {}, {.touchable = false});
    load_ = addGroup({35, 222});
    load_->addPanel({0, 0, 180, 48}, Panel::Plate);
    icon_ = load_->addIcon({16, 2, 44, 44});
    amount_ = load_->addLabel({68, 8, 106, 32}, {}, {.style = Looks::AMOUNT, .shrinks = true});
  }
  // Serves both a whole panel and the reply for a single ox. Without a bonus the icon and amount
  // keep their former content; with several, just the first is shown.
  void setData(const MuNiuPrizeInfoData& wagon, i32 intentionId) {
    intentionId_ = intentionId;
    wagon_ = wagon.muNiuPosition;
    if (!wagon.bonus.empty()) {
      const Goods prize(wagon.bonus.front());
      icon_->setSource(prize.picture());
      icon_->setIsFragment(prize.isFragment());
      amount_->setText("X" + std::to_string(wagon.bonus.front().bonusValue));
    }
    const bool isOpened = wagon.openState == MuNiuOpenState::OPENED;
    load_->setVisible(isOpened);
    crit_->setVisible(isOpened && wagon.multiple > 1);
    if (crit_->visible()) crit_->setTexture(texture(critPicture(wagon.multiple)));
    auto& effects = EffectCanMulManager::instance();
    if (isOpened)
      effects.stopEffect("muniuEffect", "muniuEffect", key_);
    else
      effects.playEffect(light_, 0, 0, "muniuEffect", "muniuEffect", key_, {.loopCount = 0, .scale = 2});
  }

 private:
  const Text key_;
  i32 intentionId_ = 0, wagon_ = 0;
  Group *light_ = nullptr, *load_ = nullptr;
  GImage* crit_ = nullptr;
  GIcon* icon_ = nullptr;
  GLabel* amount_ = nullptr;
};

class MuniuWindow final : public TabWindow {
 public:
  MuniuWindow()
      : TabWindow(
            {.textures = "muniu", .textureID = WindowType::GROUP_MUNIU_ACTIVITY, .releasesTextures = true}) {}

  void fill(const Of<GC_MUNIU_PANEL>& panel) {
    panel_ = panel;
    const double exploits = panel.curExploit.toNumber(), goal = panel.exploitGoal.toNumber();
    exploits_->show(exploits, goal);
    // Without the test for a positive goal, 0 of 0 would count as complete.
    if (goal > 0 && exploits >= goal) exploits_->setStateText(tr("GemNew.proMax"));
    days_->setText(outOf(panel.curDay, panel.allDays));
    rounds_->setText(outOf(panel.curRound, panel.allRounds));
    left_->start(panel.prizeStateLeftTime);
    // The position comes from the message, so it is checked before it serves as an index: with
    // three oxen, 0 to 2 are accepted and 3 is skipped.
    for (const MuNiuPrizeInfoData& wagon : panel.muNiuInfos)
      if (wagon.muNiuPosition >= 0 && wagon.muNiuPosition < std::ssize(wagons_))
        wagons_[wagon.muNiuPosition]->setData(wagon, panel.intentionId);
    rewards_->setData(panel.freeOrGoldBonus);

    // Reading the flag also clears it, so a payment can announce the oxen just once, with the
    // first panel that follows it.
    const bool hasPaid = std::exchange(goldRewardClick_, false);
    // An empty list also counts as emptied, because no ox in it is closed.
    const bool isEmptied = std::ranges::none_of(
        panel.muNiuInfos, [](const auto& wagon) { return wagon.openState == MuNiuOpenState::CLOSED; });
    // On the first panel former is -1, so neither the banner nor the pause applies and the state
    // is shown directly.
    const i32 former = std::exchange(curState_, panel.intentionState);
    // The question about completing the exploits belongs to the gathering state and must not
    // outlive it, since a late answer would pay for a state that is over.
    if (curState_ != GATHERING) gathering_.endAll();
    if (former == curState_ && isStateDue_) return;  // the panel was sent again
    if (former == GATHERING && hasPaid && curState_ == OPENING) return announceWagons();
    // Only a change from OPENING to FREE_REWARD with no closed ox left gets the pause. Until it
    // ends the oxen stay on screen, because showState has not run.
    isStateDue_ = former == OPENING && isEmptied && curState_ == FREE_REWARD;
    if (isStateDue_)
      setTimeout(this, 2000, &MuniuWindow::showState);  // time to show the last load
    else
      showState();
  }

 private:
  void initialize() override {
    background_ = addImage({2, 0}, "mn_bg");
    addPanel({10, 6, 920, 48}, Panel::Plate);
    days_ = addPair({28, 16}, "Muniu.days");
    time_ = addRow({470, 6, 400, 48}, {.gap = 10, .align = Align::Center});
    time_->addImage({0, 0, 28, 28}, "icon_time");
    left_ = time_->addCountdown(NEXT, ClockType::CLOCK_MUNIU_PATCH, {.says = "Muniu.salaryPatch"},
                                [this] { CG_INTENTIONB_IN(WOODEN_OX, panel_.intentionId); });
    timeTip_ = addLabel({470, 16, 400}, {}, {.style = Looks::WARNING, .shrinks = true});
    addHelp({886, 10}, 53, "Muniu.miniu");

    addImage({14, 62, 56, 56}, "gongxun");
    exploits_ = addBar({78, 78, 640, 24});
    addImage({690, 58, 70, 62}, "muniu_small", {.touchable = false});
    addPanel({774, 70, 152, 40}, Panel::Plate);
    rounds_ = addPair({786, 78}, "Muniu.round");

    rules_ = addGroup({40, 140});
    for (int step = 0; Words says : {Words("Muniu.rule1"), Words("Muniu.rule2"), Words("Muniu.rule3")}) {
      auto* card = rules_->addGroup({290.f * step, 0});
      card->addPanel({0, 0, 280, 262}, Panel::Card);
      card->addImage({65, 14, 150, 150}, PictureFamily{"mn_rule", "mn_rule1"}[++step]);
      card->addLabel({14, 172, 252, 80}, says, {.style = Looks::SMALL, .align = Align::Center});
    }
    // The loop index becomes the ox's position, by which fill and the prize reply find it again.
    // The oxen stand at x 70, 344 and 618.
    for (std::size_t i = 0; i < wagons_.size(); ++i)
      wagons_[i] = put({70 + 274.f * i, 150}, make<MuniuRewardSp>(this, static_cast<i32>(i)));
    rewards_ = put({138, 220}, Bonus::of<BonusItemNormalColor>(0, 0, 665));

    foot_ = addGroup({0, 466});
    foot_->addPanel({120, 0, 700, 52}, Panel::Plate);
    line_ =
        foot_->addLabel({140, 12, 660}, {}, {.style = Looks::LARGE, .align = Align::Center, .shrinks = true});
    action_ = addGroup({270, 420});
    // freeTimes_ and price_ share one line, and finish_ and draw_ share one rectangle, so
    // showState must not show both of a pair.
    freeTimes_ = action_->addLabel({0, 4, 400}, {}, {.style = Looks::GOOD, .align = Align::Center});
    price_ = action_->addAmount({0, 0, 400}, {.align = Align::Center});
    finish_ = action_->addButton({100, 40, 200, 56}, "Muniu.goldCom", &MuniuWindow::completeAtOnce);
    draw_ = action_->addButton({100, 40, 200, 56}, "Muniu.reward", &MuniuWindow::drawReward);

    banner_ = addGroup({0, 200});
    banner_->addPanel({0, 0, BANNER, 110}, Panel::Window);
    banner_->addLabel({0, 30, BANNER, 56}, "Muniu.arrived",
                      {.style = Looks::HEADLINE, .align = Align::Center});
    banner_->setTouchable(false);
    banner_->setVisible(false);

    hears(GC_MUNIU_PRIZE_SUCCESS, [this](const Of<GC_MUNIU_PRIZE_SUCCESS>& opened) {
      const i32 position = opened.prize.muNiuPosition;
      if (position >= 0 && position < std::ssize(wagons_))
        wagons_[position]->setData(opened.prize, opened.intentionID);
    });
    hears(GC_MUNIU_ROUND_PRIZE_SUCCESS, [this](const Of<GC_MUNIU_ROUND_PRIZE_SUCCESS>& reward) {
      if (reward.multiple == 2 || reward.multiple == 4 || reward.multiple == 10)
        TipManager::bubble({texture(critPicture(reward.multiple)), {}});
    });
  }
  // isStateDue_ is cleared because otherwise the same state, received after reopening, would take
  // the early return in fill and stay unshown.
  void onClose() override {
    left_->stop();
    isStateDue_ = false;
  }

  void showState() {
    isStateDue_ = false;
    const bool isGathering = curState_ == GATHERING;
    background_->setTexture(texture(isGathering ? "mn_bg2" : "mn_bg"));
    rules_->setVisible(isGathering);
    // An unknown state changes nothing, so the available actions stay available.
    if (curState_ < GATHERING || curState_ > OVER) return;
    const StateView& view = VIEWS[curState_];
    for (MuniuRewardSp* wagon : wagons_) wagon->setVisible(view.hasWagons);
    rewards_->setVisible(view.hasRewards);
    // The countdown and the tip occupy the same place, so the countdown gives way when the state
    // has a tip.
    time_->setVisible(!isGathering && view.timeTip.isEmpty());
    timeTip_->setText(tr(view.timeTip));
    foot_->setVisible(!view.line.isEmpty());
    line_->setText(tr(view.line));
    action_->setVisible(isGathering || view.hasButton);
    finish_->setVisible(isGathering);
    draw_->setVisible(view.hasButton);
    freeTimes_->setVisible(curState_ == FREE_REWARD);
    freeTimes_->setText(tr("Battle.freeTimes", panel_.freeTimes));
    price_->setVisible(isGathering || curState_ == PAID_REWARD);
    // One amount serves two prices: completing the exploits while gathering, otherwise the paid
    // draw. With 100 and 20 in these fields, gathering shows 100 and PAID_REWARD shows 20.
    price_->show(CapitalType::GOLD, isGathering ? panel_.fullExploitNeedMount : panel_.needGold);
  }

  // Delays the change to the opening state after a payment. The banner is 520 wide in a width of
  // 940: it moves from -520 to 210 in 0.5 seconds, stands for 0.5 and leaves to 940 in 0.3. The
  // alpha step moves nothing and serves as the wait. showState then uses whatever curState_ is by
  // that time.
  void announceWagons() {
    isStateDue_ = true;
    const float width = 940;
    banner_->setVisible(true);
    banner_->setX(-BANNER);
    tween(banner_, 0.5)
        .x((width - BANNER) / 2)
        .then(0.5)
        .alpha(1)
        .then(0.3)
        .x(width)
        .onComplete(this, [this] {
          banner_->setVisible(false);
          showState();
        });
  }

  void completeAtOnce() {
    askPlayer(tr("consume.type97", panel_.fullExploitNeedMount),
              {&gathering_, [this] {
                 // Set on confirmation and before the request, so that fill can tell a paid
                 // completion from exploits earned in battle.
                 goldRewardClick_ = true;
                 CommonCGMessage::CG_CONFIRM_CONSUME(ConsumeType::MUNIU_ONE_KEY, {panel_.intentionId});
               }});
  }
  void drawReward() {
    if (curState_ == FREE_REWARD)
      CG_DRAW_MUNIU_FREE_PRIZE(panel_.intentionId);
    else
      buy(this, ConsumeType::MUNIU_GOLD_REWARD, {panel_.intentionId});
  }

  static constexpr float BANNER = 520;
  // The latest panel, kept because the buttons and the countdown need its id and prices after fill
  // has returned.
  Of<GC_MUNIU_PANEL> panel_;
  i32 curState_ = -1;
  Owner gathering_;               // that state, for the question whether to complete it
  bool goldRewardClick_ = false;  // whether the player has paid to open the wagons
  bool isStateDue_ = false;       // whether curState_ is shown only after an animation or a pause
  GImage* background_ = nullptr;
  SimpleLabel *days_ = nullptr, *rounds_ = nullptr;
  Group *time_ = nullptr, *rules_ = nullptr, *foot_ = nullptr, *action_ = nullptr, *banner_ = nullptr;
  Countdown* left_ = nullptr;
  GLabel *timeTip_ = nullptr, *line_ = nullptr, *freeTimes_ = nullptr;
  GProgressBar* exploits_ = nullptr;
  std::array<MuniuRewardSp*, 3> wagons_{};
  Bonus* rewards_ = nullptr;
  Amount* price_ = nullptr;
  GButton *finish_ = nullptr, *draw_ = nullptr;
};

const ViewClass<MuniuWindow> muniuWindow{WindowType::WINDOW_MUNIU_ACTIVITY,
                                         opensOn(GC_MUNIU_PANEL, &MuniuWindow::fill)};
const TabGroup muniuActivityGroup{
    WindowType::GROUP_MUNIU_ACTIVITY, {WindowType::WINDOW_MUNIU_ACTIVITY}, {.texture = "muniu"}};

}  // namespace
}  // namespace game
