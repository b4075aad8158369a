/*
 * Runs a prize wheel with two rings, whose course the server decides. Each GC_PAIR_ROULETTE_PANEL
 * message opens the wheel window and passes through fill(), which stores it, refills both rings
 * and lets two spins follow the sent state. When the second ring stops, settle() brings the
 * controls up to date. A press sends a request, and the next panel message continues the cycle.
 * Results of a ten-draw travel through TEN_RESULTS to a second window, which sends its own request
 * to accept them.
 */
#include "engine/tween/tween.h"
#include "framework/logger/log.h"
#include "game/component/circle_list.h"
#include "game/component/kit.h"
#include "game/component/spin.h"
#include "game/module/events/prizes.h"
#include "game/module/events/turn_button.h"
#include "game/net/message/intention_lottery.h"

namespace game {
namespace {
using namespace IntentionCGMessage;
using namespace IntentionGCMessage;
using namespace DrawPhase;

// Price factor while the ten-draw box is ticked.
constexpr i32 TIMES = 10;

struct TenResults {
  i32 intentionId = 0;
  List<PairRouletteRewardData> rewards;
};
// Ties the window type to the data it is opened with: showTenRewards() passes a TenResults under
// this key and the rewards window receives it through takes().
inline constexpr Opening<TenResults> TEN_RESULTS{WindowType::WINDOW_LUCKY_PAIR_ROTARY_REWARDS};

// Colours come in bands: 1, 2, 3 to 4, and 5 to 10 each have their own. So 4 gives 0xEB0003 and 5
// gives 0xD38DFF, while 0 or 11 falls back to white.
u32 getLabelColor(i32 multiple) {
  if (multiple < 1 || multiple > 10) return 0xFFFFFF;
  return multiple == 1 ? 0x53BAE3 : multiple == 2 ? 0xFFCE65 : multiple <= 4 ? 0xEB0003 : 0xD38DFF;
}

struct LuckyPairRotaryOuterRender final : SlotCell<RouletteRewardInfoData> {
  LuckyPairRotaryOuterRender() : SlotCell(84, 84) {}
};

struct LuckyPairRotaryInnerRender final : RowOf<i8> {
  LuckyPairRotaryInnerRender() { setSize(64, 64); }
  GLabel* times =
      addLabel({0, 8, 64, 48}, {}, {.style = Looks::HEADLINE, .align = Align::Center, .size = 36});
  void fill(const i8& multiple) override {
    // std::to_string promotes the i8 to int, so 3 reads "×3" and is not taken for a character
    // code.
    times->setText("×" + std::to_string(multiple));
    times->setColor(getLabelColor(multiple));
  }
};

// A wheel with two rings: the outer ring selects the prize, the inner ring its multiplier.
class LuckyPairRotaryWindow final : public TextureWindow {
 public:
  LuckyPairRotaryWindow()
      : TextureWindow({.textures = "luckyPairRotary",
                       .textureID = WindowType::WINDOW_LUCKY_PAIR_ROTARY,
                       .releasesTextures = true}) {}

  void fill(const Of<GC_PAIR_ROULETTE_PANEL>& wheel) {
    // Results of an earlier draw go away first; showTenRewards() at the end opens the window again
    // if this message still carries some.
    WindowManager::hideWindow(WindowType::WINDOW_LUCKY_PAIR_ROTARY_REWARDS);
    wheel_ = wheel;
    tellPriceFromTurns(wheel_);
    outer_->setItems(wheel.rewardDetails);
    inner_->setItems(wheel.multiDetails);
    const i32 seconds = secondsOf(wheel);
    Log::log(this, "The activity left time:", seconds);
    // Stopped before the check, so that a countdown from an earlier message cannot run on when
    // this one brings no positive time. Exactly 0 closes the window at once; a negative value
    // leaves it open without a countdown.
    left_->stop();
    if (seconds > 0) left_->start(seconds);
    if (seconds == 0) return timeOut();

    const bool isReady = wheel.state == STATE_BEGIN;
    if (wheel.state == STATE_RECEIVE_ANIMATE) setLit(false);
    // Set before either follow() call, so a callback already finds the full count. The first ring
    // to stop lowers it to 1, the second to 0, and only then does settle() run.
    turning_ = 2;
    turn_->setEnabled(false);
    auto stopped = [this] {
      if (--turning_ == 0) settle();
    };
    // Before a draw there is no result to point at, so both rings are given position 0 in
    // STATE_BEGIN.
    outerSpin_.follow(wheel.state, wheel.rewardDetails.size(), isReady ? 0 : wheel.rewardPost, stopped);
    innerSpin_.follow(wheel.state, wheel.multiDetails.size(), isReady ? 0 : wheel.multiPost, stopped);
    showTenRewards();
  }

 private:
  static constexpr Point MIDDLE{520, 346};
  static constexpr float OUTER = 580, INNER = 330, BUTTON = 0.8f;

  void initialize() override {
    viewPort = Rect{0, 0, 1040, 680};
    addImage({0, 0, 1040, 680}, "pair_bg");
    addLabel({20, 290, 206, 120}, "LuckyPairRotary.title",
             {.style = Looks::HEADLINE, .align = Align::Center});

    outer_ = put({MIDDLE.x, MIDDLE.y}, CircleList::of<LuckyPairRotaryOuterRender>(true));
    outer_->setBackground(make<GImage>(texture("luckypairrotary_outer_bg")), OUTER, OUTER);
    inner_ = put({MIDDLE.x, MIDDLE.y}, CircleList::of<LuckyPairRotaryInnerRender>(true));
    inner_->setBackground(make<GImage>(texture("luckypairrotary_inner_bg")), INNER, INNER);
    // Highlights the slots below the arrow while the rings stand still.
    lights_ = addGroup({}, {.hidden = true});
    lights_->setTouchable(false);
    // Both slots are centred on the arrow's axis: 520 - 50 = 470 with width 100, and 520 - 36 =
    // 484 with width 72.
    for (const Rect& slot : {Rect{MIDDLE.x - 50, 61, 100, 100}, Rect{MIDDLE.x - 36, 187, 72, 72}})
      lights_->addImage(slot, "prize_light", {.grid = Rect{30, 30, 40, 40}});
    arrow_ = addImage({MIDDLE.x, 20, 64, 64}, "luckypairrotary_arrow", {.touchable = false});
    // The pivot lies halfway across the 64-wide picture and near its top, so turnOuter() swings
    // the lower end sideways.
    arrow_->setPivot(32, 8);
    // Half of the scaled size, because the button shrinks to 0.8 and must still sit in the centre
    // of the rings.
    const float half = TurnButton::SIZE * BUTTON / 2;
    turn_ = put({MIDDLE.x - half, MIDDLE.y - half}, make<TurnButton>([this] { press(); }));
    turn_->setScale(BUTTON);

    ten_ = addCheck({830, 596}, "LuckyPairRotary.tenMultiple", &LuckyPairRotaryWindow::showCost);
    noticeBar_ = addPanel({230, 636, 580, 34}, Panel::Plate);
    notice_ = addLabel({240, 636, 560, 34}, {}, {.align = Align::Center, .html = true, .shrinks = true});
    left_ = addCountdown({}, ClockType::CLOCK_LUCKY_PAIR_ROTARY_TIMEOUT, {}, &LuckyPairRotaryWindow::timeOut);
    left_->setVisible(false);  // not displayed; only closes the window at the end of the activity
    addClose({976, 18});
  }
  // Clears the tick on opening, so the tenfold price has to be chosen anew.
  void onOpen() override { ten_->setSelected(false); }

  // Also runs when the box is ticked or cleared. With a goldCost of 20, the button gets 200 while
  // ticked and 20 otherwise.
  void showCost() {
    turn_->setData(wheel_.goldCost * (ten_->isSelected() ? TIMES : 1), wheel_.freeCount);
    turn_->setState(wheel_.state);
  }

  // Updates the controls when both rings have stopped.
  void settle() {
    setLit(wheel_.state != STATE_BEGIN);
    turn_->setEnabled(true);
    // The ten-draw is offered only once the free turns are used up.
    ten_->setVisible(wheel_.freeCount <= 0);
    noticeBar_->setVisible(!wheel_.notice.empty());
    notice_->setText(wheel_.notice);
    showCost();
  }

  // Each passing slot pushes the arrow aside; the arrow then springs back.
  void turnOuter(float at) {
    // The push fades over the first quarter of a slot. At 3.5 an edge has just passed, so the
    // rotation is 0.42; at 3.625 it is 0.21; from 3.75 until the next edge at 4.5 it is 0.
    constexpr float PUSH = 0.42f, SPRING = 4;
    outer_->setSelectedPosition(at);
    const float passed = at + 0.5f - std::floor(at + 0.5f);  // distance since the last edge between two slots
    arrow_->setRotation(outerSpin_.isRunning() ? PUSH * std::max(0.f, 1 - SPRING * passed) : 0);
  }

  // The fade plays only when hidden lights come on, so a repeated call with true does not restart
  // it. Switching off takes effect at once.
  void setLit(bool isLit) {
    if (isLit && !lights_->visible()) tween(lights_, 0.3).alphaFrom(0).alpha(1);
    lights_->setVisible(isLit);
  }

  void showTenRewards() {
    // The id travels with the rewards, so the other window can send its request without access to
    // this one.
    if (wheel_.state == STATE_RECEIVE && !wheel_.tenRewards.empty())
      WindowManager::showWindow(TEN_RESULTS, {wheel_.intentionId, wheel_.tenRewards}, Shown::OnTop);
  }

  // One button serves each stage of a draw, since drawOption() derives the request from the stored
  // state. The lock holds until the next panel message, which arrives in fill().
  void press() {
    turn_->lockUntil(GC_PAIR_ROULETTE_PANEL);
    CG_PAIR_ROULETTE(wheel_.intentionId, drawOption(wheel_.state), ten_->isSelected());
  }

  // Reached from the countdown and from fill() when no time is left. The rewards are a separate
  // window and have to be hidden separately.
  void timeOut() {
    WindowManager::hideWindow(WindowType::WINDOW_LUCKY_PAIR_ROTARY_REWARDS);
    close();
  }

  Of<GC_PAIR_ROULETTE_PANEL> wheel_;
  CircleList *outer_ = nullptr, *inner_ = nullptr;
  // The callbacks use outer_ and inner_, which initialize() sets, so neither spin may run before
  // it. The opposite signs of speed make the rings turn against each other.
  Spin outerSpin_{
      *this, [this](float at) { turnOuter(at); }, {.speed = 19.2f, .landing = 2, .laps = 2, .starts = 8}};
  Spin innerSpin_{*this,
                  [this](float at) { inner_->setSelectedPosition(at); },
                  {.speed = -19.2f, .landing = 2, .laps = 3, .starts = 4}};
  // Number of rings still to stop in the current round, from 2 down to 0.
  int turning_ = 0;
  Group* lights_ = nullptr;
  GImage* arrow_ = nullptr;
  TurnButton* turn_ = nullptr;
  GCheck* ten_ = nullptr;
  GImage* noticeBar_ = nullptr;
  GLabel* notice_ = nullptr;
  Countdown* left_ = nullptr;
};

struct LuckyPairRotaryRewardsRender final : RowOf<PairRouletteRewardData> {
  LuckyPairRotaryRewardsRender() { setSize(78, 104); }
  ItemIcon* icon = addItem({0, 0, 78, 78});
  GLabel* times = addLabel({0, 78, 78, 26}, {}, {.align = Align::Center});
  void fill(const PairRouletteRewardData& result) override {
    // Visibility is set for both cases, so a row filled again after an empty result shows its
    // contents. The return keeps front() from being called on an empty list, which would be
    // undefined. Only the first reward is displayed.
    icon->setVisible(!result.rewards.empty());
    times->setVisible(!result.rewards.empty());
    if (result.rewards.empty()) return;
    icon->show(Goods(result.rewards.front()));
    times->setText("×" + std::to_string(result.multiNum));
    times->setColor(getLabelColor(result.multiNum));
  }
};

// The rewards of ten spins at once.
class LuckyPairRotaryRewardsWindow final : public DialogFlat {
 public:
  LuckyPairRotaryRewardsWindow()
      : DialogFlat({.title = "LuckyPairRotary.rewards", .width = 523, .height = 363}) {}

 private:
  void initialize() override {
    results_ = addList<LuckyPairRotaryRewardsRender>(
        {42, 64, 440, 218}, {.kind = ListLayout::Kind::TiledRows, .gap = 10, .selectable = false});
    results_->editItemLayout().horizontalAlign = Align::Center;
    // The last argument stands where press() passes the tick of the ten-draw box. The click does
    // not close this window itself; the wheel's fill() hides it when the next panel message
    // arrives.
    addButton({178, 292}, "LuckyPairRotary.accept", [this] { CG_PAIR_ROULETTE(intentionId_, 2, 1); });
    takes(TEN_RESULTS, [this](const TenResults& ten) {
      intentionId_ = ten.intentionId;
      results_->setItems(ten.rewards);
    });
  }
  void onClose() override { results_->reset(); }

  i32 intentionId_ = 0;
  GList* results_ = nullptr;
};

// Only the wheel is bound to a message here; the rewards window is opened by showTenRewards().
const ViewClass<LuckyPairRotaryWindow> luckyPairRotaryWindow{
    WindowType::WINDOW_LUCKY_PAIR_ROTARY, opensOn(GC_PAIR_ROULETTE_PANEL, &LuckyPairRotaryWindow::fill)};
const ViewClass<LuckyPairRotaryRewardsWindow> luckyPairRotaryRewardsWindow{
    WindowType::WINDOW_LUCKY_PAIR_ROTARY_REWARDS};

}  // namespace
}  // namespace game
