/*
 * Replaces the tasks and boxes in BaojianQuestManager with those of the latest panel.
 */
#include "game/model/baojian_quest_manager.h"

namespace game {

RECEIVE(BaojianGCMessage).on(GC_BAOJIAN_TASK_PANEL, [](const auto& panel) {
  BaojianQuestManager& novice = BaojianQuestManager::instance();
  novice.baojiangData = panel.taskInfos;
  novice.boxInfos = panel.boxInfos;
});

}  // namespace game
