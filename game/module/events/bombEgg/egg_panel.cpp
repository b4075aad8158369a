/*
 * Draws an egg with its stand, hammer and price, and plays its breaking. A press on the egg only
 * calls onSmash; nothing moves until the owner calls changeState(). That method starts the swing
 * together with two timers, one for the owner's callback and one for layEgg(), which brings the
 * new egg and accepts presses again.
 */
#include "game/module/events/bombEgg/egg_panel.h"

#include "engine/tween/tween.h"
#include "game/net/message/intention_lottery.h"

namespace game {
namespace {

constexpr float EGG = 170, TOP = 74;

}  // namespace

EggPanel::EggPanel(Parts* view, i8 type, std::function<void(i8 type)> onSmash) : Group(view) {
  struct Egg {
    const char *whole = nullptr, *top = nullptr, *foot = nullptr;
  };
  const Egg egg = type == EggType::GOLDEN ? Egg{"egg_golden", "egg_golden_top", "egg_golden_foot"}
                                          : Egg{"egg_silver", "egg_silver_top", "egg_silver_foot"};
  setSize(WIDTH, HEIGHT);
  addImage({0, 214, WIDTH, 70}, "egg_stand", {.touchable = false});
  glow_ = addImage({WIDTH / 2, TOP + EGG / 2, 300, 300}, "egg_glow", {.hidden = true, .touchable = false});
  glow_->setPivot(150, 150);
  egg_ = addGroup({WIDTH / 2, TOP + EGG});  // the origin is the foot of the egg, so it grows from there
  egg_->addPictureButton({-EGG / 2, -EGG, EGG, EGG}, egg.whole,
                         [type, onSmash = std::move(onSmash)] { onSmash(type); });
  for (std::size_t i = 0; i < halves_.size(); ++i) {
    halves_[i] = addImage({}, i == 0 ? egg.top : egg.foot, {.hidden = true, .touchable = false});
    halves_[i]->setPivot(EGG / 2, EGG / 2);
  }
  // The pivot is the end of the handle, so the hammer swings down onto the egg from the right.
  hammer_ = addImage({WIDTH - 6, TOP + 96, 110, 110}, "egg_hammer", {.hidden = true, .touchable = false});
  hammer_->setPivot(20, 98);
  hammer_->setScaleX(-1);
  addPanel({30, 290, WIDTH - 60, 38}, Panel::Plate);
  addImage({52, 293, 32, 32}, "hammerIcon", {.touchable = false});
  price_ = addLabel({88, 290, 80, 38}, {}, {.style = Looks::AMOUNT});
}

void EggPanel::setPrice(i32 hammers) {
  hammers_ = hammers;
  showPrice();
}
void EggPanel::setNums(bool five) {
  isFive_ = five;
  showPrice();
}
// Both setters end here, so they may be called in either order. A price of 2 hammers shows ×10 for
// five eggs.
void EggPanel::showPrice() { price_->setText("×" + std::to_string(hammers_ * (isFive_ ? 5 : 1))); }

void EggPanel::changeState(std::function<void()> onBroken) {
  constexpr double SWING = 0.17;
  // The callback has a timer of its own, 1000 × 0.17 = 170 ms, to match the swing. It does not
  // hang on the hammer's tween, which layEgg() may kill, so the prizes are still told after a slow
  // frame.
  setTimeout(this, static_cast<i64>(1000 * SWING), std::move(onBroken));
  // A new egg may still be growing. Its tween is ended and its size restored, so that the hammer
  // meets a whole egg.
  killTweensOf(egg_);
  egg_->setVisible(true);
  egg_->setScale(1);
  // Blocks presses during the animation, until layEgg() allows them again.
  egg_->setTouchable(false);
  hammer_->setVisible(true);
  hammer_->setRotation(0.9f);
  tween(hammer_, SWING).rotation(-0.35f).ease(ease::quadIn).onComplete(this, [this] {
    egg_->setVisible(false);
    glow_->setVisible(true);
    tween(glow_, 0.6).scaleFrom(0.3f).scale(1.2f).alphaFrom(1).alpha(0);
    for (std::size_t i = 0; i < halves_.size(); ++i) {
      GImage* half = halves_[i];
      // The top flies 70 to the right and 60 up, the foot 70 to the left and 26 down.
      const float side = i == 0 ? 1.f : -1.f;
      half->setVisible(true);
      half->setPosition(WIDTH / 2, TOP + EGG / 2);
      half->setRotation(0);
      half->setAlpha(1);
      tween(half, 0.55)
          .x(WIDTH / 2 + 70 * side)
          .y(TOP + EGG / 2 + (i == 0 ? -60 : 26))
          .rotation(1.1f * side)
          .alpha(0);
    }
    tween(hammer_, 0.2).rotation(0.9f).then(0.01).onComplete(this, [this] { hammer_->setVisible(false); });
  });
  // The halves fade until about 170 + 550 = 720 ms, so the new egg starts to grow just as they
  // vanish.
  setTimeout(this, 700, &EggPanel::layEgg);
}

void EggPanel::layEgg() {
  killTweensOf(hammer_);  // after a slow frame the blow may still be pending and would break the new egg
  hammer_->setVisible(false);
  egg_->setVisible(true);
  egg_->setTouchable(true);
  tween(egg_, 0.35).scaleFrom(0.2f).scale(1).ease(ease::backOut);
}

}  // namespace game
