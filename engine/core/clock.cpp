/*
 * Keeps the program's time and runs its timers. Both clocks add `added` to a base that either
 * follows the system or stands still, so advance() moves them together. Timers sit in a map by id
 * and in a set ordered by due time, and the two must agree. The main loop asks untilNextTimer()
 * how long it may sleep and then calls runTimers(); advance() instead steps the clock from one due
 * timer to the next.
 */
#include "engine/core/clock.h"

#include <chrono>
#include <ctime>
#include <set>
#include <unordered_map>

#include "engine/core/census.h"
#include "engine/core/errors.h"

namespace engine {
namespace {

// Includes the time in which the device was suspended, so that countdowns are right after it wakes up.
i64 steadyMillis() {
  timespec now{};
  ::clock_gettime(CLOCK_BOOTTIME, &now);
  return i64{now.tv_sec} * 1000 + now.tv_nsec / 1'000'000;
}
i64 systemMillis() {
  using namespace std::chrono;
  return duration_cast<milliseconds>(system_clock::now().time_since_epoch()).count();
}

// Kept outside ClockState, because switching between the clocks replaces that state.
i64 movedByHand = 0;

struct ClockState {
  bool manual = false;
  i64 start = steadyMillis();
  i64 added = 0;      // by advance()
  i64 manualNow = 0;  // milliseconds since 1970 when `added` is 0
};
ClockState& clock() {
  static ClockState state;
  return state;
}

void move(i64 ms) {
  clock().added += ms;
  movedByHand += ms;
}

class Timer;
struct Timers {
  std::unordered_map<TimerId, Timer*> byId;
  // Timers due at the same time run in the order in which they were started.
  std::set<std::pair<i64, TimerId>> due;
  TimerId last = 0;
};
Timers& timers() {
  static auto* state = new Timers;
  return *state;
}

// Owns itself: it is created with new and deleted by end(), or by run() if it ends during its own
// callback.
class Timer final : public Registration {
 public:
  Timer(Owner& owner, i64 ms, detail::Repeats repeats, std::function<void()> call)
      : period_(std::max<i64>(ms, 1)), repeats_(repeats), call_(std::move(call)) {
    Timers& all = timers();
    // After the counter wraps around, ids still in use are skipped, as are 0, which means no
    // timer, and the highest value.
    do ++all.last;
    while (all.last == 0 || all.last == ~0u || all.byId.count(all.last));
    id_ = all.last;
    time_ = Clock::millis() + period_;
    all.byId[id_] = this;
    all.due.insert({time_, id_});
    joinOwner(owner);
  }
  TimerId id() const { return id_; }
  bool isForView() const { return repeats_ == detail::Repeats::InView; }

  void end() {
    timers().byId.erase(id_);
    timers().due.erase({time_, id_});
    leaveOwner();
    // The callback being run is a member of this object, so deletion has to wait until run() is
    // done with it.
    if (running_)
      ended_ = true;
    else
      delete this;
  }

  // Rescheduling or unregistering comes before the callback, so that the callback can clear this
  // timer, end its owner or start new timers.
  void run() {
    timers().due.erase({time_, id_});
    running_ = true;
    if (repeats_ != detail::Repeats::Never) {
      // A late interval timer skips the missed calls instead of making them all at once.
      const i64 missed = Clock::isManual() ? 0 : std::max<i64>(Clock::millis() - time_, 0) / period_;
      // With a period of 100, a timer due at 1000 that runs at 1250 has missed 2 calls and is next
      // due at 1300, still in step with its start.
      time_ += (missed + 1) * period_;
      timers().due.insert({time_, id_});
    } else {
      timers().byId.erase(id_);
      leaveOwner();
      ended_ = true;
    }
    guarded(call_);
    running_ = false;
    if (ended_) delete this;
  }

 private:
  void ownerEnded() override { end(); }
  TimerId id_ = 0;
  i64 time_ = 0;
  i64 period_;
  detail::Repeats repeats_;
  bool running_ = false;
  bool ended_ = false;
  std::function<void()> call_;
};

}  // namespace

i64 Clock::millis() {
  ClockState& state = clock();
  return state.added + (state.manual ? 0 : steadyMillis() - state.start);
}

i64 Clock::now() {
  ClockState& state = clock();
  return state.added + (state.manual ? state.manualNow : systemMillis());
}

Clock::Date Clock::localDate(i64 now) {
  // Rounds down for times before 1970 too: -1 gives 999 milliseconds here and second -1 below.
  i64 ms = ((now % 1000) + 1000) % 1000;
  std::time_t seconds = static_cast<std::time_t>(now / 1000 - (now % 1000 < 0));
  std::tm parts{};
  localtime_r(&seconds, &parts);
  return {parts.tm_year + 1900, parts.tm_mon, parts.tm_mday, parts.tm_wday,
          parts.tm_hour,        parts.tm_min, parts.tm_sec,  static_cast<int>(ms)};
}

// millis() goes on from its present value, while now() starts at the given time: with 5000
// elapsed, `manualNow` is now - 5000 and `added` gives the 5000 back.
void Clock::useManual(i64 now) {
  i64 present = millis();
  clock() = {.manual = true, .added = present, .manualNow = now - present};
}

void Clock::useSystem() {
  i64 present = millis();
  // Moving the start back keeps millis() continuous, while now() returns to the system time
  // because `added` is 0 again.
  clock() = {.start = steadyMillis() - present};
}

bool Clock::isManual() { return clock().manual; }

i64 Clock::advanced() { return movedByHand; }

void Clock::advance(i64 ms) {
  Timers& all = timers();
  i64 end = millis() + std::max<i64>(ms, 0);
  while (!all.due.empty() && all.due.begin()->first <= end) {
    // Copied, because run() erases this entry from the set.
    auto [time, id] = *all.due.begin();
    // The clock stands at the timer's due time during its callback. An overdue timer does not turn
    // it back.
    if (i64 step = time - millis(); step > 0) move(step);
    all.byId[id]->run();
  }
  if (i64 rest = end - millis(); rest > 0) move(rest);
}

TimerId detail::startTimer(Owner& owner, i64 ms, Repeats repeats, std::function<void()> call) {
  return (new Timer(owner, ms, repeats, std::move(call)))->id();
}

void clearTimer(TimerId id) {
  auto at = timers().byId.find(id);
  if (at != timers().byId.end()) at->second->end();
}

i64 Census::timers() { return std::ssize(engine::timers().byId); }

void runTimers() {
  Timers& all = timers();
  i64 now = Clock::millis();
  TimerId newest = all.last;  // timers started by these callbacks run in the next turn
  while (!all.due.empty() && all.due.begin()->first <= now) {
    // Searched from the beginning each time, since a callback may have removed any entry.
    auto at = all.due.begin();
    while (at != all.due.end() && at->first <= now && at->second > newest) ++at;
    if (at == all.due.end() || at->first > now) break;
    all.byId[at->second]->run();
  }
}

i64 untilNextTimer(bool isInBackground) {
  const Timers& all = timers();
  // Timers for the view do not shorten the sleep in the background, but runTimers() still runs
  // them if they are due when something else wakes the loop.
  const auto next = std::ranges::find_if(
      all.due, [&](const auto& due) { return !isInBackground || !all.byId.at(due.second)->isForView(); });
  return next == all.due.end() ? -1 : std::max<i64>(0, next->first - Clock::millis());
}

Signal<double>& frameSignal() {
  static auto* signal = new Signal<double>;
  return *signal;
}

}  // namespace engine
