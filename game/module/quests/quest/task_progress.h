#pragma once
#include "game/component/task_row.h"
#include "game/net/family.h"

namespace game {

// Servers tell a task's progress and target as texts. Numbers make a bar; words are shown as they come.
Task withProgress(Task task, const Text& progress, const Text& target);

// Provisional: 0 is taken for ahead, 1 for claimable and any other for claimed. It decides the look alone.
constexpr Claim claimOfReward(i32 state) {
  return state == 0 ? Claim::NotYet : state == 1 ? Claim::Ready : Claim::Taken;
}

}  // namespace game
