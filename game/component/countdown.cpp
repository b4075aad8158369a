#include "game/component/countdown.h"

#include "game/base/retry_pause.h"
#include "game/component/questions.h"
#include "game/constant/clock_type.h"
#include "game/constant/color_util.h"

namespace game {
namespace {

// The clocks that show no hours when they end.
bool isShortAtEnd(const ClockKey& clock) {
  using namespace ClockType;
  static const ClockKey CLOCKS[] = {CLOCK_NATIONAL_TREASURY_RESTOCK,
                                    CLOCK_TUNTIAN_BASE,
                                    CLOCK_CROSS_COUNTRY_TASK,
                                    CLOCK_PTTQ_DUI_JIANG_DAO_JI_SHI,
                                    CLOCK_MEDAL_REWARD,
                                    CLOCK_MOUNT_TREE,
                                    CLOCK_FEED_ARMY,
                                    CLOCK_GUOYUN,
                                    CLOCK_SECURITY,
                                    "TeamBattleBeginWindowClock",
                                    "TeamBattleBeginWindowClock1",
                                    "BattleBeginTeamWarNewclock1"};
  return std::ranges::find(CLOCKS, clock) != std::end(CLOCKS);
}

// The end of a countdown mostly asks the server for what comes next. One that cuts its times to whole seconds
// lets it ask too early and answers with the old state, of which nothing is left. So the end is called again,
// after a second and then more and more rarely, until an answer brings a time. When none has come for a
// minute, nothing runs. Few countdowns are ever in that state, which is kept beside them.
struct Question {
  RetryPause pause;
  TimerId retry = 0;
};
std::unordered_map<const Countdown*, Question>& openQuestions() {
  static auto* open = new std::unordered_map<const Countdown*, Question>;
  return *open;
}
void forgetQuestion(const Countdown* countdown) {
  const auto question = openQuestions().find(countdown);
  if (question == openQuestions().end()) return;
  clearTimer(question->second.retry);
  openQuestions().erase(question);
}

void callEnd(Countdown* countdown) {
  const Ref<Countdown> self = countdown;  // its view may end
  const i64 before = questions();
  countdown->ended();
  if (countdown->stage() && questions() != before)
    openQuestions()[countdown].retry = 0;
  else
    forgetQuestion(countdown);
}

}  // namespace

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
  addEventListener(REMOVED_FROM_STAGE, this, [this] { forgetQuestion(this); });
}

// Its end mostly asks the server for the next time, so none is shorter than a second.
void Countdown::start(double seconds) {
  if (seconds > 0) {
    forgetQuestion(this);
    TimerManager::addClock(clock_, std::max(seconds, 1.))
        ->registCallBack(this, &Countdown::onEnd, &Countdown::show);
    return;
  }
  if (const double left = secondsLeft(); left > 0 && left <= 1) return;  // the rest that the server has cut
  const auto question = openQuestions().find(this);
  if (question == openQuestions().end()) return stop();
  TimerManager::stop(clock_);
  show();
  auto& [pause, retry] = question->second;
  if (retry != 0) return;
  if (const auto seconds = pause.next())
    retry = setTimeout(this, static_cast<i64>(1000 * *seconds), [this] { callEnd(this); });
}

void Countdown::stop() {
  forgetQuestion(this);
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
  Text time = left <= 0  ? Text(inWords_               ? ""
                                : isShortAtEnd(clock_) ? "00:00"
                                                       : "00:00:00")
              : inWords_ ? timer->leftTimeFormatNew()
                         : timer->leftTimeFormat();
  if (time.empty() || (hidesAtEnd_ && left <= 0))  // its view may hide it for a reason of its own
    setText({});
  else
    setText(says_.find("{0}") == Text::npos ? says_ + time : StringUtil::substitute(says_, time));
  setColor(left < redBelow_ && left > 0 ? ColorUtil::RED : plainColor_);
}

void Countdown::onEnd() {
  show();
  if (stage()) callEnd(this);  // a closed window asks when it opens
}

}  // namespace game
