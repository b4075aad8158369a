/*
 * Moves a position, counted in slots, through two tweens in a row. start() runs the first one up
 * to an even speed, and its end calls land(), which carries on to the drawn slot. arrive() then
 * shows the plain slot number and calls back. Both tweens belong to motion_, so ending that
 * cancels whichever is running.
 */
#include "game/component/spin.h"

#include "engine/core/random.h"
#include "engine/tween/tween.h"

namespace game {
namespace {

// Accelerates in the first third and then keeps the speed.
float getUnderWay(float t) {
  constexpr float GATHERS = 0.3f, LOST = GATHERS / 2;
  // Both branches give 0.15 at t = 0.3 with slope 1, so the speed does not jump there; dividing by
  // 0.85 makes the curve end at 1.
  return (t < GATHERS ? t * t / (2 * GATHERS) : t - LOST) / (1 - LOST);
}

// Maps any number that the server may send to a valid slot.
i32 slotAmong(std::size_t slots, i32 slot) {
  const auto count = static_cast<i32>(slots);
  return count == 0 ? 0 : (slot % count + count) % count;
}

}  // namespace

Spin::Spin(Owner& view, Show show, const SpinPace& pace)
    : show_(std::move(show)), pace_(pace), motion_(view) {}

void Spin::follow(i32 phase, std::size_t slots, i32 slot, std::function<void()> ready) {
  if (phase == DrawPhase::STATE_RECEIVE_ANIMATE) return start(slots, slot, std::move(ready));
  stop();
  show_(static_cast<float>(slotAmong(slots, slot)));
  if (ready) ready();
}

void Spin::start(std::size_t slots, i32 slot, std::function<void()> landed) {
  const auto count = static_cast<i32>(slots);
  slot = slotAmong(slots, slot);
  const bool isOnItsWay = isRunning_ && count == slots_ && slot == slot_;
  landed_ = std::move(landed);
  if (isOnItsWay) return;
  motion_.endAll();
  slots_ = count;
  slot_ = slot;
  if (count <= 0) return arrive();
  isRunning_ = true;
  const auto first = static_cast<float>(randomBelow(pace_.starts));
  const float last = first + pace_.speed * static_cast<float>(pace_.run);
  tween(&motion_, pace_.run).ease(getUnderWay).value(first, last, show_).onComplete([this, last] {
    land(last);
  });
}

void Spin::stop() {
  motion_.endAll();
  isRunning_ = false;
  landed_ = nullptr;
}

void Spin::land(float from) {
  const auto at = static_cast<i32>(std::lround(from));
  const i32 laps = pace_.speed < 0 ? -pace_.laps : pace_.laps;
  // With 12 slots, 3 laps and slot 3, a start at 65 ends at 65 + 36 + 3 - 5 = 99, and 99 % 12 is
  // 3.
  const i32 end = at + laps * slots_ + slot_ - at % slots_;
  tween(&motion_, pace_.landing).value(from, static_cast<float>(end), show_).onComplete([this] { arrive(); });
}

void Spin::arrive() {
  isRunning_ = false;
  show_(static_cast<float>(slot_));
  // landed_ is emptied before the call, so that the callback can itself call start() with a new
  // one.
  if (auto landed = std::exchange(landed_, nullptr)) landed();
}

}  // namespace game
