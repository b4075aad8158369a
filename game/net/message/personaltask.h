#pragma once
#include "game/net/family.h"
#include "game/net/states.h"

namespace game {

struct PersonalTaskInfoMsgData {
  i32 taskId = 0;
  Text taskName;
  Text taskDes;
  i32 taskType = 0;
  Text completionConditions;
  Text completionSchedule;
  i32 taskState = 0;  // Provisional: RewardState
  List<BonusInfoData> rewards;
  Extra extraInfo;
  FIELDS(taskId, taskName, taskDes, taskType, completionConditions, completionSchedule, taskState, rewards,
         extraInfo)
};

namespace PersonaltaskCGMessage {
REQUEST(20064, CG_REQUEST_PERSONAL_TASK_PANEL);
// Provisional: names its row as the answer does.
REQUEST(20066, CG_RECEIVE_PERSONAL_TASK_REWARDS, i32 taskId);
REQUEST(20067, CG_RECEIVE_UPGRADE_REWARDS);
}  // namespace PersonaltaskCGMessage

namespace PersonaltaskGCMessage {
// upgradeName is the level's key, which chooses its pictures.
REPLY(20065, GC_PERSONAL_TASK_PANEL, i8 allFinish, Text upgradeName, Text upgradeIcon, i32 upgradeTask,
      i32 upgradeTaskMax, i8 upgradeCanReceive, List<BonusInfoData> upgradeRewards, Markup upgradeDes,
      List<PersonalTaskInfoMsgData> taskInfos, Extra extraInfo);
}  // namespace PersonaltaskGCMessage

namespace ApplicationCMD {
using namespace PersonaltaskGCMessage;
}
}  // namespace game
