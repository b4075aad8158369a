#pragma once
#include "realm/server/kept.h"

// Timers and phases that follow the client's clock.
//   struct Contest {
//     Phases phases{{600, 1800}};  // announced, and fought out
//     Wait claims;                 // for the reward
//   };
//   const Phased<Contest> contestOf{"contest"};
//   watch(server, tellPhase);
namespace realm {

// A countdown in seconds. left() is rounded up, so that it is over for whoever has counted down to 0.
class Wait {
 public:
  i32 left(Session& player) const;
  bool isOver(Session& player) const;
  bool isSet() const { return end_ != 0; }
  void set(Session& player, i32 seconds);
  void clear() { end_ = 0; }
  void add(Session& player, i32 seconds);

 private:
  i64 end_ = 0;
};

// A cycle of phases with fixed lengths in seconds. The first phase begins at the first call.
class Phases {
 public:
  Phases(List<i32> seconds, i32 first = 0) : seconds_(std::move(seconds)), phase_(first) {}
  i32 now(Session& player);
  i32 left(Session& player) { return now(player), wait_.left(player); }
  void enter(Session& player, i32 phase);
  bool hasBegun() const { return hasBegun_; }
  i32 round = 0;  // number of completed cycles

 private:
  List<i32> seconds_;
  i32 phase_;
  Wait wait_;
  bool hasBegun_ = false;
};

i64 timeOf(Session& player);  // like Clock::now(), but on the player's own clock

// Returns the number of days since the player first arrived, starting with 0. Days change at midnight.
i32 today(Session& player);
i32 secondsUntil(Session& player, i32 day);  // until that day begins; 0 when it has begun

// A recurring period such as a day or a week. Periods of whole days change at midnight. All others are
// counted from the player's first call.
//   if (state.day.isNew(player)) state.left = A_DAY;
class Period {
 public:
  static constexpr i32 DAY = 86'400, WEEK = 7 * DAY;

  Period() : Period(DAY) {}
  explicit Period(i32 seconds) : days_(seconds % DAY == 0 ? seconds / DAY : 0), phases_({seconds}) {}
  bool isNew(Session& player);  // true once per period, except for the first period
  i32 left(Session& player);

 private:
  i32 now(Session& player);  // number of the current period

  i32 days_;  // 0 when the period is not made of whole days
  Phases phases_;
  i32 seen_ = -1;
};

// Returns a feature's data for the current day. It is created again on the next day.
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

// For state that changes with time: look() is called after each request of a player, and at least with each
// ping.
void watch(GameServer& server, void (*look)(Session&));
// The same, but only for players who have unlocked a function.
//   watch(server, GameFuncType::OPEN_ONLINE_GIFT, giftOf);
void watch(GameServer& server, i32 function, std::function<void(Session&)> look);

// For visits: resets a feature's state and enters the given phase.
template <class State>
void restart(Session& player, const char* name, i32 phase) {
  player.role().features[name] = Value();
  kept<State>(player, name).phases.enter(player, phase);
}
// Functions that put a feature into a phase, by the feature's name.
std::map<Text, std::function<void(Session&, i32)>>& phaseSetters();
template <class State>
struct Phased {
  explicit Phased(const char* name) : name(name) {
    phaseSetters()[name] = [name](Session& player, i32 phase) { restart<State>(player, name, phase); };
  }
  State& operator()(Session& player) const { return kept<State>(player, name); }
  const char* name = nullptr;
};

}  // namespace realm
