/*
 * Runs countdowns, phase cycles and day counts on each player's own clock, which is the server's
 * clock plus the lead reported through clientLeapt(). Nothing here ticks by itself: Phases and
 * Period move on only when they are asked, and watch() does the asking after answers to a player.
 * Days are counted from the end of the player's first day, which is stored once.
 */
#include "realm/server/phases.h"

#include "engine/core/clock.h"
#include "realm/server/leaps.h"
#include "realm/server/realm.h"
#include "realm/server/waiting.h"

namespace realm {
namespace {

struct Lead {
  i64 milliseconds = 0;
};
i64& leadOf(Session& player) { return kept<Lead>(player, "lead").milliseconds; }

constexpr i64 HOUR = 3'600'000, DAY = 24 * HOUR;

struct FirstDay {
  i64 end = 0;
};
i64 endOfFirstDay(Session& player) {
  i64& end = kept<FirstDay>(player, "firstDay").end;
  // Kept once computed, so later calls count days from the same midnight.
  if (end != 0) return end;
  const i64 now = timeOf(player);
  const Clock::Date date = Clock::localDate(now);
  // Adds what remains until midnight. At 22:30 the first day lasts another 90 minutes; at 23:30 it
  // would last 30, so it is extended to 24.5 hours.
  end = now + DAY - date.hours * HOUR - date.minutes * 60'000 - date.seconds * 1000 - date.milliseconds;
  // A player who first arrives in the last hour also gets the whole next day.
  if (end - now < HOUR) end += DAY;
  return end;
}

}  // namespace

i64 timeOf(Session& player) { return Clock::now() + leadOf(player); }

i32 Wait::left(Session& player) const {
  // With 1 millisecond left, (1 + 999) / 1000 gives 1; with 0 left it gives 0, just when isOver()
  // becomes true.
  return static_cast<i32>(std::max<i64>(end_ - timeOf(player) + 999, 0) / 1000);
}

bool Wait::isOver(Session& player) const { return end_ <= timeOf(player); }

// Extends a countdown that is still running, but starts from the present when it has already
// ended.
void Wait::add(Session& player, i32 seconds) { end_ = std::max(end_, timeOf(player)) + i64{seconds} * 1000; }

void Wait::set(Session& player, i32 seconds) { end_ = timeOf(player) + i64{seconds} * 1000; }

i32 Phases::now(Session& player) {
  if (!hasBegun_) {
    enter(player, phase_);
  } else if (wait_.isOver(player)) {
    // Moves on by one phase per call, however long ago the last one ended, and the new phase gets
    // its full length from now. With two phases, 1 is followed by 0, which completes a round.
    enter(player, (phase_ + 1) % static_cast<i32>(seconds_.size()));
    round += phase_ == 0;
  }
  return phase_;
}

void Phases::enter(Session& player, i32 phase) {
  hasBegun_ = true;
  phase_ = phase;
  wait_.set(player, seconds_.at(phase));
}

i32 Period::now(Session& player) {
  // For a week, days 0 to 6 give period 0 and day 7 gives period 1.
  if (days_ > 0) return today(player) / days_;
  phases_.now(player);
  return phases_.round;
}

bool Period::isNew(Session& player) {
  // seen_ is -1 before the first call, which therefore only records the period and returns false.
  const i32 present = now(player), before = std::exchange(seen_, present);
  return before >= 0 && before != present;
}

i32 Period::left(Session& player) {
  return days_ > 0 ? secondsUntil(player, (now(player) + 1) * days_) : phases_.left(player);
}

i32 today(Session& player) {
  const i64 end = endOfFirstDay(player), now = timeOf(player);
  // The moment the first day ends is already day 1, and each further 24 hours add one.
  return now < end ? 0 : static_cast<i32>(1 + (now - end) / DAY);
}

i32 secondsUntil(Session& player, i32 day) {
  // Day 1 begins exactly at the end of the first day, hence day - 1.
  return static_cast<i32>(std::max<i64>(endOfFirstDay(player) + (day - 1) * DAY - timeOf(player), 0) / 1000);
}

void watch(GameServer& server, void (*look)(Session&)) {
  server.answered.add(&server, [&server, look](Session& player) {
    if (server.speaksUnasked && player.isInGame()) look(player);
  });
}

void watch(GameServer& server, i32 function, std::function<void(Session&)> look) {
  server.answered.add(&server, [&server, function, look = std::move(look)](Session& player) {
    if (server.speaksUnasked && player.isInGame() && isOpen(player.role(), function)) look(player);
  });
}

std::map<Text, std::function<void(Session&, i32)>>& phaseSetters() {
  // Created at the first call, so that Phased objects can register from static initialisers in any
  // file.
  static std::map<Text, std::function<void(Session&, i32)>> setters;
  return setters;
}

ANSWERS {
  clientLeapt().add(&server, [](Session& player, i64 gained) {
    // The lead is stored in the role, so it can only be added once the player is in the game.
    if (player.isInGame()) leadOf(player) += gained;
  });
}

}  // namespace realm
