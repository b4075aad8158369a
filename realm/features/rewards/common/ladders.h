#pragma once
#include <functional>

#include "realm/server/phases.h"
#include "realm/server/realm.h"
#include "realm/server/tasks.h"

namespace realm {

inline constexpr i32 HOUR = 3600, DAY = 24 * HOUR;
inline constexpr i32 PREMIUM_DIAMOND = 45;  // a capital type

// The rewards of a programme, numbered from 1. Each one can be claimed once when it has been reached. The
// reward assistant lists the ladders that have a name.
struct Ladder {
  struct Rules {
    const char* kind = nullptr;
    i32 steps;
    bool (*isReached)(Session&, i32 step);
    List<BonusInfoData> (*rewards)(i32 step);
    const char* name = nullptr;  // in both languages
    i32 window = 0;
  };
  explicit Ladder(Rules rules);
  static const List<const Ladder*>& named();

  i32 state(Session& player, i32 step) const;  // RewardState
  bool claim(Session& player, i32 step) const;
  List<i32> waiting(Session& player) const;
  void claimAll(Session& player) const;

  // Calls describe(step, state, rewards) for each step and returns the results.
  template <class Row, class Describe>
  List<Row> rows(Session& player, Describe describe) const {
    List<Row> made;
    for (i32 step = 1; step <= rules.steps; ++step)
      made.push_back(describe(step, state(player, step), rules.rewards(step)));
    return made;
  }

  const Rules rules;
};

// For Waiting: returns a function that counts the claimable rewards.
std::function<i32(Session&)> readyIn(std::initializer_list<const Ladder*> ladders);
i32 levelOf(Session& player);
i32 loginDays(Session& player);  // experienced players start with two additional days
// Returns a different prize for each step, with rising value. Rich prizes are for paid rewards.
BonusInfoData plainPrize(i32 step);
BonusInfoData richPrize(i32 step);
void closeFunction(Session& player, i32 function);  // removes the function's entry from the home screen
void closeForToday(Session& player, i32 function);  // the entry returns on the next day

}  // namespace realm
