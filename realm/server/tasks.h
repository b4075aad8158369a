#pragma once
#include <algorithm>

#include "game/model/capital_type.h"
#include "realm/server/belongings.h"
#include "realm/server/deeds.h"
#include "realm/server/item_catalogue.h"
#include "realm/server/words.h"

namespace realm {

// A reward is given once. The kind tells the lists apart whose ids overlap.
bool isClaimed(Session& player, const char* kind, i32 id);
void claimOnce(Session& player, const char* kind, i32 id, const List<BonusInfoData>& rewards);
// 0 ahead, 1 claimable, 2 claimed.
i32 rewardState(Session& player, const char* kind, i32 id, bool isReached);
void forgetClaims(Session& player, const char* kind, i32 first, i32 last);  // they can be earned again

// A deed that is to be done so many times, for a reward.
struct Task {
  const char* name;
  Deed deed;
  i32 needed;
  List<BonusInfoData> rewards;
  i32 before = 0;  // such deeds that do not count

  i32 done(Session& player) const { return std::clamp(deedsOf(player, deed) - before, 0, needed); }
  bool isDone(Session& player) const { return done(player) == needed; }
  Text text(Session& player) const;  // what it asks
  i32 place() const;                 // the window or screen where that is done; 0: none
};

// Tasks whose ids are their positions, from 1.
struct TaskList {
  const char* kind;
  List<Task> tasks;

  Task task(Session& player, i32 id) const;
  void beginAnew(Session& player) const;     // nothing is done or claimed
  i32 state(Session& player, i32 id) const;  // as rewardState()
  bool claim(Session& player, i32 id) const;
  i32 claimedCount(Session& player) const;
  i32 readyCount(Session& player) const;  // that can be claimed

  // Calls describe(id, task, state) for each and collects the results.
  template <class Describe>
  auto rows(Session& player, Describe describe) const {
    List<decltype(describe(0, tasks[0], 0))> made;
    for (i32 id = 1; id <= std::ssize(tasks); ++id)
      made.push_back(describe(id, task(player, id), state(player, id)));
    return made;
  }
};

}  // namespace realm
