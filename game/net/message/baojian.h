// The novice tasks.
#pragma once
#include "game/net/message/quest.h"
#include "game/net/states.h"

namespace game {

// taskSchedule is text for display; code that has to decide something about a task should look at
// taskState instead.
struct BaoJianTaskInfoMsgData {
  i32 taskId = 0;
  Text taskName;
  Text taskTarget;
  Text taskSchedule;
  List<BonusInfoData> taskReward;
  i32 taskState = 0;  // Provisional: TaskState
  Text interfaceId;   // where it is done
  Extra extraInfo;
  FIELDS(taskId, taskName, taskTarget, taskSchedule, taskReward, taskState, interfaceId, extraInfo)
};

// A box has its own state, separate from the taskState of the tasks, and is claimed by boxId with
// CG_BAOJIAN_BOX_REWARD.
struct BaoJianBoxInfoMsgData {
  i32 boxId = 0;
  Text target;
  i32 percent = 0;
  List<BonusInfoData> boxReward;
  i32 state = 0;  // RewardState
  Extra extraInfo;
  FIELDS(boxId, target, percent, boxReward, state, extraInfo)
};

namespace BaojianCGMessage {
REQUEST(20435, CG_BAOJIAN_TASK_PANEL);
REQUEST(20436, CG_BAOJIAN_TASK_REWARD, i32 taskId);  // 0: all that can be claimed
REQUEST(20437, CG_BAOJIAN_BOX_REWARD, i32 boxId);
REQUEST(20439, CG_BAOJIAN_FINISH_GUIDE, i32 taskId);
}  // namespace BaojianCGMessage

namespace BaojianGCMessage {
// Tasks and boxes arrive together in one reply, so a single request is enough to fill the panel.
REPLY(20438, GC_BAOJIAN_TASK_PANEL, List<BaoJianTaskInfoMsgData> taskInfos,
      List<BaoJianBoxInfoMsgData> boxInfos, Extra extraInfo);
// The guide uses the quest records of quest.h, not BaoJianTaskInfoMsgData.
REPLY(20440, GC_BAOJIAN_GUIDE, List<QuestInfoData> quests, Extra extraInfo);
}  // namespace BaojianGCMessage

namespace ApplicationCMD {
using namespace BaojianGCMessage;
}
}  // namespace game
