/*
 * Runs a stage's countdown on a clock found by its key. start() splits the time into seconds that
 * the clock waits for and a rest that is only displayed, and show() adds the two again. end(),
 * say() and stop() give the clock back.
 */
#include "game/component/contest_stages.h"

#include "framework/util/number_formatter.h"

namespace game {

StageTime::StageTime(ClockKey clock, const PairLook& look, i32 width)
    : SimpleLabel({}, 0, 0, {}, false, width, true, look.size), clock_(std::move(clock)) {
  setHAlign(look.align);
  if (look.color.value) setContentColor(*look.color.value);
  if (look.titleColor.value) setTitleColor(*look.titleColor.value);
}

void StageTime::start(double seconds, const Text& says, double early) {
  const bool isGiven = seconds > early;
  if (isGiven) pause_.reset();
  const std::optional<double> waited = isGiven ? std::max(seconds - early, 1.) : pause_.next();
  // For 10 seconds with early 3 the clock waits 7 and the display runs from 10 to 3. If 0.5
  // seconds are stretched to 1, the rest is -0.5 and the display reaches zero before the clock.
  unwaited_ = std::max(seconds, 0.) - waited.value_or(0);
  setVisible(true);
  const bool isPattern = says.find("{0}") != Text::npos;
  pattern_ = isPattern ? says : "{0}";
  setTitle(isPattern ? Text() : says);
  isRunning_ = waited.has_value();
  if (waited)
    TimerManager::addClock(clock_, *waited)->registCallBack(this, &StageTime::end, &StageTime::show);
  else
    setText(StringUtil::substitute(pattern_, "00:00"));
}

void StageTime::stop() {
  say({});
  pause_.reset();
}

void StageTime::say(const Text& text) {
  if (std::exchange(isRunning_, false)) {
    TimerManager::getClock(clock_)->removeCallBack(this);
    TimerManager::stop(clock_);
  }
  setTitle({});
  setText(text);
  setVisible(!text.empty());
}

// Releases the clock, which another view may use now.
void StageTime::end() {
  // The release comes before ended(), because a listener may start the clock again and a later
  // release would cut off that new countdown.
  isRunning_ = false;
  TimerManager::getClock(clock_)->removeCallBack(this);
  ended();
}

void StageTime::show() {
  const TimerClock* clock = TimerManager::getClock(clock_);
  const double left = std::max(clock->leftTime() + unwaited_ * 1000, 0.);
  const Text time = NumberFormatter::formatTime(std::llround(left));
  setText(StringUtil::substitute(pattern_, icon() ? " " + time : time));
}

}  // namespace game
