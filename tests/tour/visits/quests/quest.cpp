/*
 * Visits the quest windows. The weekly and personal tasks are shown both as they open and as
 * finished; the finished state comes from a message, so no task has to be done.
 */
#include "game/component/managers/window_manager.h"
#include "game/model/capital_type.h"
#include "game/module/quests/quest/openings.h"
#include "game/net/message/cocos.h"
#include "game/net/message/personaltask.h"
#include "game/net/message/weektask.h"
#include "realm/server/game_server.h"
#include "realm/server/words.h"
#include "tests/tour/visit.h"

namespace realm {

VISIT("QuestBonusWindow") {
  WindowManager::showWindow(REWARD_OF_QUEST,
                            {.questID = 1,
                             .title = say(player.session(), "First Blood | 初战告捷"),
                             .bonuses = {{CapitalType::SILVER, 20'000}, {CapitalType::GOLD, 20}}});
}
VISIT("LevelupTipsPanel") {
  // Three guides with the same guideId, one for each guideType from 1 to 3.
  player.session().send(CocosGCMessage::GC_LEVEL_UP_GUIDE, {.show = 1,
                                                            .guides = {{.guideType = 1, .guideId = 1},
                                                                       {.guideType = 2, .guideId = 1},
                                                                       {.guideType = 3, .guideId = 1}}});
}
VISIT("WeekMissionWindow") { player.open(); }
VISIT("WeekMissionWindow.finished") {
  player.open();
  // Lets the opening settle, so that the finished panel below comes after it and is what the visit
  // ends on.
  player.wait(200);
  player.session().send(WeektaskGCMessage::GC_WEEK_TASK_PANEL,
                        {.weekScore = 600, .leftTime = 3600, .allFinished = 1});
}
VISIT("TaskPersonalWindow") { player.open(); }
VISIT("TaskPersonalWindow.finished") {
  player.open();
  // Waits for the same reason as in the weekly visit: the finished state must come last.
  player.wait(200);
  player.session().send(PersonaltaskGCMessage::GC_PERSONAL_TASK_PANEL, {.allFinish = 1});
}

}  // namespace realm
