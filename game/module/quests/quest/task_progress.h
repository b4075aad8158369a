#pragma once
#include "game/component/task_row.h"
#include "game/net/family.h"

namespace game {

// Servers tell a task's progress and target as texts. Numbers make a bar; words are shown as they come.
Task withProgress(Task task, const Text& progress, const Text& target);

// Provisional: 1 is taken for claimable and 2 for claimed. It decides the look alone.
constexpr Claim claimOfReward(i32 state) { return claimOf(state, 1, 2); }

}  // namespace game
