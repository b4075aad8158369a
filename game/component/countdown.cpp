#include "game/component/countdown.h"

#include "game/base/retry_pause.h"
#include "game/component/questions.h"
#include "game/component/time_left.h"
#include "game/constant/clock_type.h"
#include "game/constant/color_util.h"

namespace game {
namespace {

// True for clocks that show minutes and seconds only when they end.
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
                                    CLOCK_HORSE_SCHEDULE,
                                    CLOCK_WEEKTASK_RESETTIME,
                                    CLOCK_PTTQ_HUO_DONG_DAO_JI_SHI,
                                    "WashPresentWindowClock",
                                    "TeamBattleBeginWindowClock",
                                    "TeamBattleBeginWindowClock1",
                                    "BattleBeginTeamWarNewclock1"};
  return std::ranges::find(CLOCKS, clock) != std::end(CLOCKS);
}

// At the end of a countdown a view usually requests the next state. A server that truncates its times to
// whole seconds may still answer with the old state and 0 seconds. The end is therefore called again after a
// second, then at growing intervals, until a reply contains a time, and for a minute at most. Few countdowns
// need this state, so it is stored separately.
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
  const Ref<Countdown> self = countdown;  // the view may close in the callback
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
      redAtEnd_(look.redAtEnd),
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

// At least a second, because the end usually sends a request.
void Countdown::start(double seconds) {
  if (seconds > 0) {
    forgetQuestion(this);
    TimerManager::addClock(clock_, std::max(seconds, 1.))
        ->registCallBack(this, &Countdown::onEnd, &Countdown::show);
    return;
  }
  // This is the remainder that the server has truncated.
  if (const double left = secondsLeft(); left > 0 && left <= 1) return;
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

double Countdown::secondsLeft() const { return game::secondsLeft(clock_); }

void Countdown::show() {
  double left = secondsLeft();
  auto timer = TimerManager::getClock(clock_);
  Text time = left <= 0  ? Text(inWords_               ? ""
                                : isShortAtEnd(clock_) ? "00:00"
                                                       : "00:00:00")
              : inWords_ ? timer->leftTimeFormatNew()
                         : timer->leftTimeFormat();
  if (time.empty() || (hidesAtEnd_ && left <= 0))  // setVisible() is left to the view
    setText({});
  else
    setText(says_.find("{0}") == Text::npos ? says_ + time : StringUtil::substitute(says_, time));
  setColor(left < redBelow_ && (left > 0 || redAtEnd_) ? ColorUtil::RED : plainColor_);
}

void Countdown::onEnd() {
  show();
  if (stage()) callEnd(this);  // a closed window sends its request when it opens
}

}  // namespace game
