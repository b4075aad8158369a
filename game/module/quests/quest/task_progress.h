#pragma once
#include "game/component/task_row.h"
#include "game/net/family.h"

namespace game {

// Servers tell a task's progress and target as texts. Numbers make a bar; words are shown as they come.
Task withProgress(Task task, const Text& progress, const Text& target);

// For the states 0 ahead, 1 claimable and any other claimed.
constexpr Claim claimOfReward(i32 state) {
  return state == 0 ? Claim::NotYet : state == 1 ? Claim::Ready : Claim::Taken;
}

}  // namespace game
