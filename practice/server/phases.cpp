/*
 * Measures timed phases for each player by the client's clock, which can run ahead. Each gain
 * reported by clientLeapt is added to a lead kept with the player, and a Wait reckons with that
 * lead both when it is set and when it is read. Phases move on only when somebody asks for the
 * current one, and Period uses that to tell once whether a new round has come.
 */
#include "practice/server/phases.h"

#include "engine/core/clock.h"
#include "practice/server/leaps.h"
#include "practice/server/realm.h"

namespace practice {
namespace {

struct Lead {
  i64 milliseconds = 0;
};
i64& leadOf(Session& player) { return kept<Lead>(player, "lead").milliseconds; }

}  // namespace

// Rounds to whole seconds: 1499 ms left give 1, 1500 ms give 2. A lead gained since set() shortens
// the wait.
i32 Wait::left(Session& player) const {
  return static_cast<i32>(std::max<i64>(end_ - Clock::now() - leadOf(player) + 500, 0) / 1000);
}

void Wait::set(Session& player, i32 seconds) { end_ = Clock::now() + leadOf(player) + i64{seconds} * 1000; }

i32 Phases::now(Session& player) {
  if (!hasBegun_) {
    enter(player, phase_);
  } else if (wait_.left(player) <= 1) {
    enter(player, (phase_ + 1) % static_cast<i32>(seconds_.size()));
    // phase_ is already the new one here, so the round grows only on the wrap from the last phase
    // to 0.
    round += phase_ == 0;
  }
  return phase_;
}

void Phases::enter(Session& player, i32 phase) {
  hasBegun_ = true;
  phase_ = phase;
  wait_.set(player, seconds_.at(static_cast<std::size_t>(phase)));
}

bool Period::isNew(Session& player) {
  phases_.now(player);
  return std::exchange(seen_, phases_.round) != phases_.round;
}

void watch(GameServer& server, void (*look)(Session&)) {
  server.answered.add(&server, [&server, look](Session& player) {
    if (server.speaksUnasked && player.isInGame()) look(player);
  });
}

std::map<Text, std::function<void(Session&, i32)>>& phaseSetters() {
  static std::map<Text, std::function<void(Session&, i32)>> setters;
  return setters;
}

ANSWERS {
  clientLeapt().add(&server, [](Session& player, i64 gained) {
    if (player.isInGame()) leadOf(player) += gained;
  });
}

}  // namespace practice
