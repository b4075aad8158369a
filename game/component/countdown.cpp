#include "game/component/countdown.h"

#include "game/constant/color_util.h"

namespace game {

Countdown::Countdown(ClockKey clock, const CountdownLook& look)
    : clock_(std::move(clock)),
      says_(look.says.text()),
      redBelow_(look.redBelow),
      inWords_(look.inWords),
      hidesAtEnd_(look.hidesAtEnd) {
  StyleWather::styleLabel(this, *StyleManager::getTextStyle(look.style));
  setHAlign(look.align);
  if (look.color.value) setColor(*look.color.value);
  if (look.size != 0) setFontSize(look.size);
  plainColor_ = color();
  TimerManager::getClock(clock_, true)->registCallBack(this, &Countdown::onEnd, &Countdown::show);
}

// Its end mostly asks the server for the next time, so none is shorter than a second.
void Countdown::start(double seconds) {
  if (seconds <= 0) return stop();
  TimerManager::addClock(clock_, std::max(seconds, 1.))
      ->registCallBack(this, &Countdown::onEnd, &Countdown::show);
}

void Countdown::stop() {
  TimerManager::stop(clock_);
  show();
}

double Countdown::secondsLeft() const {
  auto timer = TimerManager::getClock(clock_);
  return timer && timer->running() ? std::max(timer->leftTime() / 1000, 0.) : 0;
}

void Countdown::show() {
  double left = secondsLeft();
  auto timer = TimerManager::getClock(clock_);
  Text time = left <= 0  ? Text(inWords_ ? "" : "00:00:00")
              : inWords_ ? timer->leftTimeFormatNew()
                         : timer->leftTimeFormat();
  setText(says_.find("{0}") == Text::npos ? says_ + time : StringUtil::substitute(says_, time));
  setColor(left < redBelow_ && left > 0 ? ColorUtil::RED : plainColor_);
  if (hidesAtEnd_) setVisible(left > 0);
}

void Countdown::onEnd() {
  show();
  if (stage()) ended();  // a closed window asks when it opens
}

}  // namespace game
