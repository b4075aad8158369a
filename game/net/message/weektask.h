/*
 * Carries the weekly task panel: one reply holds the week's score, the time left and two lists,
 * the score rewards and the tasks. Rewards are claimed by separate requests, one for a task and
 * one for a score reward.
 */
#pragma once
#include "game/net/family.h"
#include "game/net/states.h"

namespace game {

struct WeekTaskScoreRewardInfoMsgData {
  i32 rewardId = 0;
  Text rewardDes;
  List<BonusInfoData> rewards;
  i32 rewardState = 0;  // Provisional: RewardState
  i32 needScore = 0;
  Extra extraInfo;
  FIELDS(rewardId, rewardDes, rewards, rewardState, needScore, extraInfo)
};

// score belongs to this one task, while weekScore in the panel reply is the player's figure beside
// the needScore of the score rewards.
struct WeekTaskInfoMsgData {
  i32 taskId = 0;
  Text taskName;
  Text taskDes;
  i32 taskType = 0;
  Text completionConditions;
  Text completionSchedule;
  i32 taskState = 0;  // Provisional: RewardState
  List<BonusInfoData> rewards;
  i32 score = 0;
  i32 nowStage = 0;
  i32 allStage = 0;
  Extra extraInfo;
  FIELDS(taskId, taskName, taskDes, taskType, completionConditions, completionSchedule, taskState, rewards,
         score, nowStage, allStage, extraInfo)
};

namespace WeektaskCGMessage {
REQUEST(19375, CG_REQUEST_WEEK_TASK_PANEL);
// Provisional: both name their row as the answer does.
REQUEST(19377, CG_RECEIVE_TASK_REWARDS, i32 taskId);
// Takes the rewardId of a score reward, not a taskId; both are i32, so a mix-up compiles.
REQUEST(19378, CG_RECEIVE_SCORE_REWARDS, i32 rewardId);
}  // namespace WeektaskCGMessage

namespace WeektaskGCMessage {
REPLY(19376, GC_WEEK_TASK_PANEL, i32 weekScore, i32 leftTime, i8 allFinished,
      List<WeekTaskScoreRewardInfoMsgData> scoreRewards, List<WeekTaskInfoMsgData> tasks, Extra extraInfo);
}  // namespace WeektaskGCMessage

namespace ApplicationCMD {
using namespace WeektaskGCMessage;
}
}  // namespace game
