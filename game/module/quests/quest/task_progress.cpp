/*
 * Turns progress and target into numbers for a bar, or into words behind the task's text unless
 * both are plain digits.
 */
#include "game/module/quests/quest/task_progress.h"

namespace game {
namespace {

bool isCount(const Text& text) { return !text.empty() && text.find_first_not_of("0123456789") == Text::npos; }

}  // namespace

Task withProgress(Task task, const Text& progress, const Text& target) {
  if (isCount(progress) && isCount(target)) {
    task.done = static_cast<double>(Value(progress).toInt64());
    task.needed = static_cast<double>(Value(target).toInt64());
    return task;
  }
  // The target comes first: "Win" and "twice" are added as "Win  twice".
  for (const Text& words : {target, progress})
    if (!words.empty()) task.text += (task.text.empty() ? "" : "  ") + words;
  return task;
}

}  // namespace game
