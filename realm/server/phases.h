#pragma once
#include "realm/server/kept.h"

// What passes with the time, as fast as the client's clock.
//   struct Contest {
//     Phases phases{{600, 1800}};  // announced, and fought out
//     Wait claims;                 // for the reward
//   };
//   const Phased<Contest> contestOf{"contest"};
//   watch(server, tellPhase);
namespace realm {

// Seconds that run out. What is left is told in whole ones, so for a part of a second it is 0 and not over
// yet.
class Wait {
 public:
  i32 left(Session& player) const;
  bool isOver(Session& player) const;
  void set(Session& player, i32 seconds);
  void add(Session& player, i32 seconds);

 private:
  i64 end_ = 0;
};

// Phases that follow each other for ever, each for its seconds. The first begins when the lord first looks.
class Phases {
 public:
  Phases(List<i32> seconds, i32 first = 0) : seconds_(std::move(seconds)), phase_(first) {}
  i32 now(Session& player);
  i32 left(Session& player) { return now(player), wait_.left(player); }
  void enter(Session& player, i32 phase);
  bool hasBegun() const { return hasBegun_; }
  i32 round = 0;  // how often the first phase has come again

 private:
  List<i32> seconds_;
  i32 phase_;
  Wait wait_;
  bool hasBegun_ = false;
};

i64 timeOf(Session& player);  // as Clock::now(), on the lord's own clock

// The days since the lord first came, 0 for the first. The next one begins at midnight.
i32 today(Session& player);
i32 secondsUntil(Session& player, i32 day);  // begins; 0 when it has

// A day, a week or whatever else begins anew by itself: whole days at midnight, anything else as long after
// the lord's first look.
//   if (state.day.isNew(player)) state.left = A_DAY;
class Period {
 public:
  static constexpr i32 DAY = 86'400, WEEK = 7 * DAY;

  Period() : Period(DAY) {}
  explicit Period(i32 seconds) : days_(seconds % DAY == 0 ? seconds / DAY : 0), phases_({seconds}) {}
  bool isNew(Session& player);  // once for each, from the second on
  i32 left(Session& player);

 private:
  i32 now(Session& player);  // its number

  i32 days_;  // or none
  Phases phases_;
  i32 seen_ = -1;
};

// What a feature keeps of a lord for a day; the next day makes it anew.
template <class State>
State& keptToday(Session& player, const char* name) {
  struct OfADay {
    i32 day = -1;
    State state;
  };
  auto& kept = realm::kept<OfADay>(player, name);
  if (const i32 day = today(player); kept.day != day) kept = {day, State{}};
  return kept.state;
}

// For what changes by itself: look() is called after each request of a lord, so with his pings at the latest.
void watch(GameServer& server, void (*look)(Session&));

// For visits: the phases of a feature, whose state begins anew.
template <class State>
void restart(Session& player, const char* name, i32 phase) {
  player.role().features[name] = Value();
  kept<State>(player, name).phases.enter(player, phase);
}
// Each feature names how its state is put into a phase.
std::map<Text, std::function<void(Session&, i32)>>& phaseSetters();
template <class State>
struct Phased {
  explicit Phased(const char* name) : name(name) {
    phaseSetters()[name] = [name](Session& player, i32 phase) { restart<State>(player, name, phase); };
  }
  State& operator()(Session& player) const { return kept<State>(player, name); }
  const char* name;
};

}  // namespace realm
