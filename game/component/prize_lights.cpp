/*
 * Lays one lamp over each visible list cell and moves the highlight between them. Spinning,
 * wandering and setting an index directly all end in show(), which lights lamps, records the index
 * in lit_ and hooks fade() to the frame signal; fade() then dims the rest. cover() has to come
 * first, since without lamps show() ignores every index.
 */
#include "game/component/prize_lights.h"

#include "engine/core/clock.h"
#include "engine/core/random.h"
#include "engine/tween/tween.h"
#include "game/component/g_image.h"

namespace game {

PrizeLights::PrizeLights(const SpinPace& pace)
    : flash_(addImage({}, "prize_light", {.grid = Rect{30, 30, 40, 40}, .hidden = true})),
      spin_(
          *this, [this](float at) { show(static_cast<i32>(std::floor(at))); }, pace) {
  setTouchable(false);
}

void PrizeLights::cover(const Container& cells) {
  constexpr float RIM = 6;  // border of the light outside the cell
  std::size_t count = 0;
  for (const auto& child : cells.children()) {
    // Other children take no number, so indices follow the visible renderers alone.
    if (!child->visible() || !dynamic_cast<ListItemRenderer*>(child.get())) continue;
    if (count == lamps_.size()) lamps_.push_back(addImage({}, "prize_light", {.grid = Rect{30, 30, 40, 40}}));
    GImage* lamp = lamps_[count++];
    const Rect place = child->bounds(this);
    lamp->setPosition(place.x - RIM, place.y - RIM);
    lamp->setSize(place.width + 2 * RIM, place.height + 2 * RIM);
  }
  while (lamps_.size() > count) {
    lamps_.back()->removeFromParent(true);
    lamps_.pop_back();
  }
  for (GImage* lamp : lamps_) lamp->setVisible(false);
  // Needed along with hiding the lamps: show() skips an index equal to lit_, so the old cell would
  // otherwise stay dark.
  lit_ = -1;
}

GImage* PrizeLights::lampAt(i32 index) const {
  if (index < 0 || lamps_.empty()) return nullptr;
  return lamps_[static_cast<std::size_t>(index) % lamps_.size()];
}

void PrizeLights::setLightIndex(i32 index) {
  spin_.stop();
  walk_.endAll();
  if (index < 0) flash_->setVisible(false);
  show(index);
}

void PrizeLights::show(i32 index) {
  // The index counts complete laps, and the server may send any number.
  index = std::clamp(index, -1, INT32_MAX - 1);
  if (index == lit_ || lamps_.empty()) return;
  // Several cells may be passed within a frame; all of them belong to the trail.
  const auto longest = static_cast<i32>(lamps_.size());
  // Going from 2 to 5 during a spin lights 3, 4 and 5; a step back, a wander or a direct setting
  // lights just the target. The cap at one lap keeps a lamp from being lit twice.
  const i32 passed = lit_ >= 0 && index > lit_ && spin_.isRunning() ? std::min(index - lit_, longest) : 1;
  lit_ = index;
  // With index at most INT32_MAX - 1, the final ++cell cannot overflow.
  for (i32 cell = index - passed + 1; cell <= index; ++cell)
    if (GImage* lamp = lampAt(cell)) {
      lamp->setVisible(true);
      lamp->setAlpha(1);
    }
  frameSignal().add(this, &PrizeLights::fade);
}

// Fades all cells except the highlighted one.
void PrizeLights::fade(double seconds) {
  constexpr double TRAIL = 0.22;
  const GImage* lit = lampAt(lit_);
  bool isFading = false;
  for (GImage* lamp : lamps_) {
    if (lamp == lit || !lamp->visible()) continue;
    lamp->setAlpha(lamp->alpha() - static_cast<float>(seconds / TRAIL));
    lamp->setVisible(lamp->alpha() > 0);
    isFading |= lamp->visible();
  }
  if (!isFading && !isRunning()) frameSignal().remove(this, &PrizeLights::fade);
}

void PrizeLights::flash() {
  constexpr float GROWS = 26;
  const GImage* lamp = lampAt(lit_);
  if (!lamp) return;
  flash_->setVisible(true);
  flash_->setAlpha(1);
  flash_->setPosition(lamp->x(), lamp->y());
  flash_->setSize(lamp->width(), lamp->height());
  tween(flash_, 0.45)
      .x(lamp->x() - GROWS)
      .y(lamp->y() - GROWS)
      .width(lamp->width() + 2 * GROWS)
      .height(lamp->height() + 2 * GROWS)
      .alpha(0)
      .onComplete([this] { flash_->setVisible(false); });
}

void PrizeLights::follow(i32 phase, i32 cell, std::function<void()> ready) {
  if (phase == DrawPhase::STATE_RECEIVE_ANIMATE) return spin(cell, std::move(ready));
  // In any other phase the light is set at once, and ready runs before follow() returns.
  setLightIndex(cell);
  if (ready) ready();
}

void PrizeLights::spin(i32 cell, std::function<void()> landed) {
  walk_.endAll();
  spin_.start(lamps_.size(), cell, [this, landed = std::move(landed)] {
    flash();
    if (landed) landed();
  });
}

void PrizeLights::wander(const Walk& walk, std::function<void()> done) {
  // Passing the current index cancels running animations, while show() returns early and the light
  // stays put.
  setLightIndex(lit_);
  if (lamps_.empty()) {
    if (done) done();
    return;
  }
  auto step = [this, next = walk.next, every = walk.step, due = 0.0](float passed) mutable {
    if (passed < due) return;
    // At most one step happens per call; after a slow frame, missed steps are not made up.
    due = passed + every;
    const i32 cell = next ? next() : randomBelow(static_cast<int>(lamps_.size()));
    if (cell >= 0) show(cell);
  };
  // Linear easing from 0 to walk.seconds makes the tween's value the elapsed seconds that step
  // compares with due.
  tween(&walk_, walk.seconds)
      .ease(ease::linear)
      .value(0, static_cast<float>(walk.seconds), std::move(step))
      .onComplete([done = std::move(done)] {
        if (done) done();
      });
}

}  // namespace game
