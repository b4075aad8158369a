#pragma once
#include "game/component/task_row.h"
#include "game/net/family.h"

namespace game {

// Servers tell a task's progress and target as texts. Numbers make a bar; words are shown as they come.
Task withProgress(Task task, const Text& progress, const Text& target);

}  // namespace game
