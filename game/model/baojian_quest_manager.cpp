/*
 * Requests the novice tasks if their function is open, then answers from the stored lists whether
 * a task or box can be claimed.
 */
#include "game/model/baojian_quest_manager.h"

#include "game/model/game_func_model_locator.h"

namespace game {

void BaojianQuestManager::initialize() {
  if (functions().baojianOpen) BaojianCGMessage::CG_BAOJIAN_TASK_PANEL();
}

bool BaojianQuestManager::getIsCanReward() const {
  return std::ranges::count(baojiangData, TaskState::CLAIMABLE, &BaoJianTaskInfoMsgData::taskState) > 0 ||
         std::ranges::count(boxInfos, RewardState::CLAIMABLE, &BaoJianBoxInfoMsgData::state) > 0;
}

List<BaoJianTaskInfoMsgData> BaojianQuestManager::tasksInOrder() const {
  List<BaoJianTaskInfoMsgData> tasks = baojiangData;
  std::ranges::sort(tasks, {}, [](const BaoJianTaskInfoMsgData& task) {
    // False sorts before true, so claimable and in-progress tasks come first, each group by ID: a
    // claimable task 7 precedes a finished task 3.
    return std::pair(task.taskState != TaskState::CLAIMABLE && task.taskState != TaskState::IN_PROGRESS,
                     task.taskId);
  });
  return tasks;
}

}  // namespace game
