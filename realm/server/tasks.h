#pragma once
#include <algorithm>

#include "game/model/capital_type.h"
#include "realm/server/belongings.h"
#include "realm/server/deeds.h"
#include "realm/server/item_catalogue.h"
#include "realm/server/words.h"

namespace realm {

// Each reward can be claimed once. kind separates lists with overlapping ids.
bool isClaimed(Session& player, const char* kind, i32 id);
void claimOnce(Session& player, const char* kind, i32 id, const List<BonusInfoData>& rewards);
// Returns a RewardState.
i32 rewardState(Session& player, const char* kind, i32 id, bool isReached);
i32 taskState(i32 rewardState);  // the TaskState of a task whose reward has this RewardState
void forgetClaims(Session& player, const char* kind, i32 first, i32 last);  // the rewards can be earned again

// A task: an action that the player must do a number of times for a reward.
struct Task {
  const char* name = nullptr;
  Deed deed;
  i32 needed;
  List<BonusInfoData> rewards;
  i32 before = 0;  // number of earlier actions that do not count

  i32 done(Session& player) const { return std::clamp(deedsOf(player, deed) - before, 0, needed); }
  bool isDone(Session& player) const { return done(player) == needed; }
  Text text(Session& player) const;  // the description
  i32 place() const;                 // number of the window or screen for this action; 0: none
};

// A list of tasks. The id of a task is its position, starting with 1.
struct TaskList {
  const char* kind = nullptr;
  List<Task> tasks;

  Task task(Session& player, i32 id) const;
  void beginAnew(Session& player) const;     // resets the progress and the claims
  i32 state(Session& player, i32 id) const;  // see rewardState()
  bool claim(Session& player, i32 id) const;
  i32 claimedCount(Session& player) const;
  i32 readyCount(Session& player) const;  // number of claimable rewards

  // Calls describe(id, task, state) for each task and returns the results.
  template <class Describe>
  auto rows(Session& player, Describe describe) const {
    List<decltype(describe(0, tasks[0], 0))> made;
    for (i32 id = 1; id <= std::ssize(tasks); ++id)
      made.push_back(describe(id, task(player, id), state(player, id)));
    return made;
  }
};

}  // namespace realm
