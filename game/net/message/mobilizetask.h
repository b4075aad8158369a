#pragma once
#include "game/net/family.h"
#include "game/net/states.h"

namespace game {

struct MobilizeTaskInfoMsgData {
  i32 taskId = 0;
  Text taskName;
  Text taskDes;
  Text taskTarget;
  Text taskSchedule;
  i32 rewardBox = 0;  // boxes that it gives
  i32 taskState = 0;  // Provisional: RewardState
  Extra extraInfo;
  FIELDS(taskId, taskName, taskDes, taskTarget, taskSchedule, rewardBox, taskState, extraInfo)
};

namespace MobilizetaskCGMessage {
// Provisional: the widths, and that a reward names its task.
REQUEST(20276, CG_MOBILIZE_TASK_PANEL);
REQUEST(20279, CG_MOBILIZE_TASK_OPEN_BOX, i32 mode);
REQUEST(20278, CG_MOBILIZE_TASK_REWARD, i32 taskId);
}  // namespace MobilizetaskCGMessage

namespace MobilizetaskGCMessage {
REPLY(20277, GC_MOBILIZE_TASK_PANEL, i32 boxCount, List<MobilizeTaskInfoMsgData> taskInfos, Extra extraInfo);
}  // namespace MobilizetaskGCMessage

namespace ApplicationCMD {
using namespace MobilizetaskGCMessage;
}  // namespace ApplicationCMD
}  // namespace game
