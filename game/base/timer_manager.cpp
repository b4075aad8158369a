#include "game/base/timer_manager.h"

#include "engine/core/clock.h"
#include "engine/core/watching.h"
#include "framework/core/responder/n_responder.h"
#include "framework/logger/log.h"
#include "game/base/retry_pause.h"
#include "game/constant/application_cmd.h"

namespace game {
namespace {

constexpr i64 SECOND = 1000;
constexpr i64 FRAME = 16;  // a delayed clock makes up for missed calls at one call in each frame

struct Clocks : Object {
  std::map<ClockKey, Ref<TimerClock>> byKey;
  List<Ref<TimerClock>> ticking;  // running clocks, and clocks that were stopped since the last tick
  // The ends of clocks with a duration of 0 within the last second, including scheduled ones.
  std::map<ClockKey, i64> instantEnds;
  bool isPaused = false;
  TimerId timer = 0;
  i64 due = 0;  // when the timer fires
};
Clocks& clocks() {
  static Clocks* all = make<Clocks>().detach();
  return *all;
}

// Returns the delay for a clock with a duration of 0. The first one ends immediately. Further ones end at
// least a second apart, because a completion callback may send a request whose reply starts the same clock
// with 0 again.
double paced(const TimerClock& clock) {
  constexpr i64 PAUSE = static_cast<i64>(1000 * RetryPause::SHORTEST);
  const i64 now = Clock::millis();
  auto& ends = clocks().instantEnds;
  std::erase_if(ends, [=](const auto& end) { return end.second + PAUSE <= now; });
  auto [end, isFirst] = ends.try_emplace(clock.id, now);
  if (!isFirst && !clock.running() && end->second <= now) end->second += PAUSE;
  return static_cast<double>(std::max<i64>(end->second - now, 0)) / 1000;
}

}  // namespace

Ref<TimerClock> TimerManager::addClock(const ClockKey& clockID, double seconds, i32 updateDelay,
                                       i32 repeatCount, double totalSeconds, double speedFactor) {
  // On logout, stops all clocks, because they belong to the player who was logged in. Clocks with listeners
  // are kept for the next player.
  static const AlwaysHears logout{ApplicationCMD::SETTING_WINDOW_LOGOUT_GAME, [] {
                                    for (const auto& [key, each] : clocks().byKey) {
                                      each->stop();
                                      each->totalTime_ = 0;
                                    }
                                    std::erase_if(clocks().byKey, [](const auto& entry) {
                                      return entry.second->progressed_.empty() &&
                                             entry.second->completed_.empty();
                                    });
                                  }};
  Ref<TimerClock>& clock = clocks().byKey[clockID];
  if (!clock) clock = make<TimerClock>(clockID, updateDelay);
  Ref<TimerClock> added = clock;  // a reference, because a callback may remove the clock from the map
  if (seconds >= 0) {
    start();
    added->start(seconds == 0 && totalSeconds <= 0 ? paced(*added) : seconds, repeatCount, totalSeconds,
                 speedFactor);
  } else {
    Log::error(classOf<TimerManager>, "[TimerManager]addClock seconds不允许小于0.");
  }
  return added;
}

TimerClock* TimerManager::getClock(const ClockKey& clockID, bool autoCreate) {
  auto at = clocks().byKey.find(clockID);
  if (at != clocks().byKey.end()) return at->second;
  return autoCreate ? (clocks().byKey[clockID] = make<TimerClock>(clockID)).get() : nullptr;
}

void TimerManager::removeClock(const ClockKey& clockID) {
  stop(clockID);
  clocks().byKey.erase(clockID);
}

void TimerManager::stop(const ClockKey& clockID) {
  if (TimerClock* clock = getClock(clockID)) clock->stop();
}

void TimerManager::pause(const ClockKey& clockID) {
  if (TimerClock* clock = getClock(clockID)) clock->pause();
}

void TimerManager::resume(const ClockKey& clockID) {
  if (TimerClock* clock = getClock(clockID)) clock->resume();
}

bool TimerManager::running() { return !clocks().isPaused; }

void TimerManager::start() {
  Clocks& all = clocks();
  if (!std::exchange(all.isPaused, false)) return;
  for (const Ref<TimerClock>& clock : all.ticking) clock->lastTime_ = Clock::millis();
  plan();
}

void TimerManager::pause() {
  Clocks& all = clocks();
  if (all.isPaused) return;
  for (const Ref<TimerClock>& clock : all.ticking) clock->advance();
  all.isPaused = true;
  clearTimer(std::exchange(all.timer, 0));
}

void TimerManager::run(TimerClock& clock) {
  static const AlwaysHears returning{ApplicationCMD::ON_GAME_ACTIVATE, &TimerManager::goOn};
  if (!std::exchange(clock.isTicking_, true)) clocks().ticking.push_back(&clock);
  planFor(clock);
}

void TimerManager::planFor(const TimerClock& clock) {
  Clocks& all = clocks();
  if (all.isPaused || !clock.running()) return;
  i64 wait = clock.untilUpdate(), due = Clock::millis() + (wait > 0 ? wait : FRAME);
  // While nobody watches, all clocks report together, because each change draws the whole screen.
  if (const i64 together = (due + SECOND - 1) / SECOND * SECOND;
      !isWatched() && static_cast<double>(together - Clock::millis()) * clock.speedFactor_ < clock.leftTime())
    due = together;
  if (all.timer && all.due <= due) return;
  clearTimer(all.timer);
  all.due = due;
  all.timer = setTimeout(&all, due - Clock::millis(), &TimerManager::tick);
}

void TimerManager::plan() {
  for (const Ref<TimerClock>& clock : clocks().ticking) planFor(*clock);
}

// After a time in the background, each clock reports once, not once for each missed call.
void TimerManager::goOn() {
  for (const Ref<TimerClock>& clock : clocks().ticking) {
    clock->advance();
    clock->gatheredTime_ = std::min(clock->gatheredTime_, clock->interval_ + 1);
  }
  plan();
}

// Updates all clocks that are due. Their callbacks may start, stop and remove any clock.
void TimerManager::tick() {
  Clocks& all = clocks();
  all.timer = 0;
  for (std::size_t i = 0, count = all.ticking.size(); i < std::min(count, all.ticking.size()); ++i) {
    Ref<TimerClock> clock = all.ticking[i];
    if (clock->running() && !all.isPaused) clock->update();
  }
  std::erase_if(all.ticking, [](const Ref<TimerClock>& clock) {
    return !clock->running() && std::exchange(clock->isTicking_, false);
  });
  plan();
}

}  // namespace game
