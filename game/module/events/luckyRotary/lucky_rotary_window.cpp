/*
 * Shows a ring of prizes on which a light runs to the result sent by the server. Each
 * GC_ROULETTE_INTENTION message reaches fill(), which stores it, rebuilds the ring and disables
 * the button until the light stops. settle() then enables the button and shows state and notice.
 * press() chooses between a single and a fivefold request from the stored message, and the next
 * message starts the cycle again.
 */
#include "game/component/circle_list.h"
#include "game/component/kit.h"
#include "game/component/prize_lights.h"
#include "game/model/capital_type.h"
#include "game/model/player_model_locator.h"
#include "game/module/events/prizes.h"
#include "game/module/events/turn_button.h"
#include "game/net/message/intention.h"
#include "game/net/message/intention_lottery.h"
#include "game/net/message/jianianhua.h"

namespace game {
namespace {
using namespace IntentionCGMessage;
using namespace IntentionGCMessage;

struct LuckyRotaryRender final : SlotCell<RouletteRewardInfoData> {
  LuckyRotaryRender() : SlotCell(88, 88) {}
};

// A lottery wheel: a light runs around a ring of prizes.
class LuckyRotaryWindow final : public TextureWindow {
 public:
  LuckyRotaryWindow()
      : TextureWindow({.textures = "luckyRotary",
                       .textureID = WindowType::WINDOW_LUCKY_ROTARY,
                       .releasesTextures = true}) {}
  void fill(const Of<GC_ROULETTE_INTENTION>& wheel) {
    wheel_ = wheel;
    tellPriceFromTurns(wheel_);
    ring_->setItems(wheel.rewardDetails);
    // Comes after setItems(), because the lights are laid over the ring's present slots.
    lights_->cover(*ring_);
    showCost();
    // The ranking button stays visible if the server leaves out the field; only a field that is
    // present can hide it.
    rank_->setVisible(!wheel.extraInfo.json().has("showRank") || showRankOf(wheel));
    // A value of 0 starts no countdown.
    if (const i32 seconds = wheel.extraInfo["endCountDown"].toInt(); seconds != 0) left_->start(seconds);
    five_->setVisible(wheel_.freeCount <= 0);
    turn_->setEnabled(false);  // disabled until the light stops
    // settle() waits for the light, so the button's new state and the notice do not give away the
    // result early.
    lights_->follow(wheel.state, wheel.post, [this] { settle(); });
  }

 private:
  static constexpr Point MIDDLE{700, 316};
  static constexpr float RING = 572;
  static constexpr i32 SPINS = 5;

  void initialize() override {
    viewPort = Rect{0, 0, 1060, 660};
    addImage({0, 0, 1060, 660}, "lucky_bg");
    Group* hero = addGroup({452, 240});
    hero->addIcon({0, 0, 440, 414}, ResourcePath::getHeroHalfImage(20321));
    // Mirrored about the group's left edge, the 440-wide picture extends to the left, from x = 452
    // to x = 12. That is why the group's position looks too far to the right.
    hero->setScaleX(-1);
    hero->setTouchable(false);
    addLabel({100, 112, 380, 56}, "LuckyRotary.title",
             {.style = Looks::HEADLINE, .align = Align::Center, .shrinks = true});

    ring_ = put({MIDDLE.x, MIDDLE.y}, CircleList::of<LuckyRotaryRender>());
    ring_->setBackground(make<GImage>(texture("lucky_ring")), RING, RING);
    lights_ = put({}, make<PrizeLights>(SpinPace{.run = 0.5, .laps = 1}));
    // Subtracting half the button's size puts its centre on MIDDLE, the centre of the ring.
    turn_ = put({MIDDLE.x - TurnButton::SIZE / 2, MIDDLE.y - TurnButton::SIZE / 2},
                make<TurnButton>([this] { press(); }));

    addPanel({14, 584, 390, 44}, Panel::Plate);
    addAmount({24, 590, 150})->follow(CapitalType::GOLD);
    left_ = addCountdown({180, 590, 222}, ClockType::CLOCK_LUCKY_ROTARY_CD,
                         {.says = "ExpAddTip.shengyushijian", .hidesAtEnd = true});
    five_ = addCheck({196, 176}, "Lucky.fivetimes", &LuckyRotaryWindow::showCost);
    addPanel({410, 612, 580, 36}, Panel::Plate);
    notice_ = addLabel({420, 612, 560, 36}, {}, {.align = Align::Center, .html = true, .shrinks = true});
    // The answer to this request is the message that opens the ranking window.
    rank_ = addPictureButton({966, 84, 72, 72}, "btn1_rank", [this] {
      JianianhuaCGMessage::CG_REQ_JIANIANHUA_RANK_STATE(wheel_.intentionId);
    });
    addClose({996, 18});
  }

  // Also runs when the box is ticked or cleared: a goldCost of 10 becomes 50 while it is ticked.
  void showCost() { turn_->setData(wheel_.goldCost * (five_->isSelected() ? SPINS : 1), wheel_.freeCount); }

  void settle() {
    turn_->setEnabled(true);
    turn_->setState(wheel_.state);
    // Depending on the server, either field contains the notice.
    notice_->setText(wheel_.notice.empty() ? wheel_.title : wheel_.notice);
  }

  void press() {
    turn_->lockUntil(GC_ROULETTE_INTENTION);
    // The tick counts only for a new paid draw. With free turns left, or a prize waiting, it is
    // ignored and the ordinary request below is sent, whose option follows from the state.
    if (five_->isSelected() && wheel_.state == DrawPhase::STATE_BEGIN && wheel_.freeCount == 0) {
      turn_->lockUntil(GC_COMMON_BONUSINFO);  // the server may tell nothing else
      return CG_ROULETTE_FIVE(wheel_.intentionId);
    }
    CG_ROULETTE(wheel_.intentionId, drawOption(wheel_.state));
  }

  Of<GC_ROULETTE_INTENTION> wheel_;
  CircleList* ring_ = nullptr;
  PrizeLights* lights_ = nullptr;
  TurnButton* turn_ = nullptr;
  Countdown* left_ = nullptr;
  GCheck* five_ = nullptr;
  GLabel* notice_ = nullptr;
  GButton* rank_ = nullptr;
};

const ViewClass<LuckyRotaryWindow> luckyRotaryWindow{
    WindowType::WINDOW_LUCKY_ROTARY, STAYS, opensOn(GC_ROULETTE_INTENTION, &LuckyRotaryWindow::fill)};

}  // namespace
}  // namespace game
