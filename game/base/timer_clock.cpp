/*
 * Measures a countdown and calls its listeners at intervals and at the end. go() hands the clock
 * to TimerManager, update() adds the elapsed time and decides which listeners are due, and
 * untilUpdate() tells how long that can wait. The stored time is only valid for lastTime_;
 * unseenTime() supplies the rest, so that queries are also right between updates.
 */
#include "game/base/timer_clock.h"

#include "engine/app/application.h"
#include "engine/core/clock.h"
#include "engine/core/errors.h"
#include "framework/util/number_formatter.h"
#include "game/base/timer_manager.h"
#include "game/base/words.h"

namespace game {
namespace {

// Catches exceptions of a listener, so that the other listeners and the clock continue.
constexpr auto callListener = [](auto&& call) { guarded(call); };

}  // namespace

void TimerClock::removeCallBack(const Owner* owner) {
  progressed_.removeOwner(owner);
  completed_.removeOwner(owner);
}

void TimerClock::start(double seconds, i32 repeatCount, double totalSeconds, double speedFactor) {
  rewind();
  double period = totalSeconds > 0 ? totalSeconds : seconds;
  totalTime_ = period * 1000;
  // start(30, 1, 120) begins with 90000 of 120000 ms passed, which is a progress of 0.75.
  passedTime_ = std::min((period - seconds) * 1000, totalTime_);
  speedFactor_ = speedFactor;
  repeatCount_ = repeatCount;
  interval_ = std::trunc(std::min<double>(updateDelay_, totalTime_));
  if (totalTime_ > 0)
    go();
  else
    complete();
}

void TimerClock::go() {
  running_ = true;
  lastTime_ = Clock::millis();
  TimerManager::run(*this);
}

void TimerClock::pause() {
  // Must come before running_ is cleared, because unseenTime() is 0 afterwards.
  advance();
  running_ = false;
}

void TimerClock::resume() {
  // go() sets lastTime_ anew, so the pause itself does not count as elapsed time.
  if (!running_ && passedTime_ < totalTime_) go();
}

void TimerClock::rewind() {
  running_ = false;
  passedTime_ = gatheredTime_ = 0;
  currentCount_ = 1;
}

// The listeners stay registered and are not called, but the owner from whileRunning() ends.
void TimerClock::stop() {
  rewind();
  untilEnd_.endAll();
}

void TimerClock::dispose() {
  stop();
  progressed_.clear();
  completed_.clear();
}

double TimerClock::unseenTime() const {
  return running_ && TimerManager::running() ? static_cast<double>(Clock::millis() - lastTime_) * speedFactor_
                                             : 0;
}

double TimerClock::passedTime() const { return std::min(passedTime_ + unseenTime(), totalTime_); }

void TimerClock::advance() {
  double step = unseenTime();
  passedTime_ = std::min(passedTime_ + step, totalTime_);
  // Takes the full step, although passedTime_ is capped. With a period of 500 ms and the default
  // delay, the interval is 500 too, and a capped sum would never exceed it as update() requires.
  gatheredTime_ += step;
  lastTime_ = Clock::millis();
}

// The end of a period is detected when a progress call is due, so that the last progress call reports 1.
void TimerClock::update() {
  advance();
  if (gatheredTime_ <= interval_ || (!Application::isActive() && passedTime_ < totalTime_)) return;
  gatheredTime_ -= interval_;
  // The interval shrinks near the end: when 2001 of 2500 ms have passed, it becomes 499.
  interval_ = std::trunc(std::min(interval_, totalTime_ - passedTime_));
  progressed_.emitThrough(callListener, passedTime_ / totalTime_);
  if (!running_ || passedTime_ < totalTime_) return;  // a listener may have stopped or restarted the clock
  if (++currentCount_ > repeatCount_) {
    // Cleared before the listeners are called, so that one of them can start the clock again.
    running_ = false;
    complete();
  } else {
    // A further period runs in full, even if the first one began partway through.
    passedTime_ = 0;
    interval_ = std::trunc(std::min<double>(updateDelay_, totalTime_));
  }
}

void TimerClock::complete() {
  // Keeps the clock alive if a listener drops the last other reference to it.
  Ref<TimerClock> self = this;
  untilEnd_.endAll();
  completed_.emitThrough(callListener);
}

i64 TimerClock::untilUpdate() const {
  // The 1 is added because update() needs more than the interval: with 1000 ms to go at normal
  // speed, the wait is 1001.
  double wait = std::floor((interval_ - gatheredTime_ - unseenTime()) / speedFactor_) + 1;
  if (!Application::isActive()) wait = std::max(wait, std::ceil(leftTime() / speedFactor_));
  // The limit also catches an infinite wait, which a speedFactor_ of 0 can produce, and keeps the
  // cast in range.
  return wait < 1e9 ? static_cast<i64>(std::max(wait, 0.0)) : 1'000'000'000;
}

Text TimerClock::leftTimeFormat() const { return NumberFormatter::formatTime(std::llround(leftTime())); }

Text TimerClock::leftTimeFormatNew() const {
  // Fractions are cut off at each step: 93784 seconds are 26 hours, shown as 1 day and 2 hours.
  i64 seconds = static_cast<i64>(leftTime() / 1000), minutes = seconds / 60, hours = minutes / 60,
      days = hours / 24;
  if (days > 0) return tr("Zhigou.day", days, hours % 24);
  if (hours > 0) return tr("Zhigou.hour", hours, minutes % 60);
  if (minutes > 0) return tr("Zhigou.fen", minutes, seconds % 60);
  return tr("Zhigou.miao", seconds);
}

// Rounds to the nearest second, while leftTimeFormatNew() cuts off: 1600 ms give 2 here and 1
// there.
Text TimerClock::leftTimeSecond() const { return std::to_string(std::llround(leftTime() / 1000)); }

}  // namespace game
