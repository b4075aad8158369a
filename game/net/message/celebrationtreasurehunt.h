#pragma once
#include "game/net/family.h"
#include "game/net/states.h"

namespace game {

struct CelebrationTreasureHuntSourceMaterialMsgData {
  i32 state = 0;  // 0: the cell is still covered
  Extra extraInfo;
  FIELDS(state, extraInfo)
};

struct CelebrationTreasureHuntRewardMsgData {
  i32 id = 0;
  i32 rewardState = 0;  // RewardState
  List<BonusInfoData> bonusInfos;
  Extra extraInfo;
  FIELDS(id, rewardState, bonusInfos, extraInfo)
};

struct CelebrationTreasureHuntCumulativeRewardMsgData {
  i32 id = 0;
  i32 cumulativeNum = 0;  // the lines needed
  i32 rewardState = 0;    // RewardState
  List<BonusInfoData> bonusInfos;
  Extra extraInfo;
  FIELDS(id, cumulativeNum, rewardState, bonusInfos, extraInfo)
};

struct CelebrationTreasureHuntTaskMsgData {
  i32 primaryId = 0;
  i32 icon = 0;
  Text detail;
  i32 rewardLotteryNum = 0;
  i32 taskState = 0;  // Provisional: RewardState
  Extra extraInfo;
  FIELDS(primaryId, icon, detail, rewardLotteryNum, taskState, extraInfo)
};

// A tab of tasks; extraInfo may have "process" and "processAll".
struct CelebrationTreasureHuntTaskPanelMsgData {
  i32 taskType = 0;
  i8 shine = 0;
  List<CelebrationTreasureHuntTaskMsgData> taskList;
  Extra extraInfo;
  FIELDS(taskType, shine, taskList, extraInfo)
};

namespace HuntDraw {
inline constexpr i32 ONCE = 1, FIVE_TIMES = 2;
}

namespace HuntPrize {
inline constexpr i32 OF_LINE = 1, CUMULATIVE = 2;
}

namespace CelebrationtreasurehuntCGMessage {
REQUEST(19216, CG_CELEBRATION_TREASURE_HUNTS_PANEL);
REQUEST(19220, CG_CELEBRATION_TREASURE_HUNTS_TASK);
// Provisional: the widths of these three; the claim of a task names its row.
REQUEST(19218, CG_CELEBRATION_TREASURE_HUNTS_DRAW, i32 option);        // HuntDraw
REQUEST(19219, CG_CELEBRATION_TREASURE_CONNECTION, i32 type, i32 id);  // HuntPrize
REQUEST(19222, CG_CELEBRATION_TREASURE_HUNTS_TASK_REWARD, i32 primaryId);
}  // namespace CelebrationtreasurehuntCGMessage

namespace CelebrationtreasurehuntGCMessage {
// post: the cells just uncovered. connectionBonuses: 4 rows from the top, then 7 columns from the right.
REPLY(19217, GC_CELEBRATION_TREASURE_HUNTS_PANEL, i32 leftTime, i8 state, List<i32> post, i16 lotteryCost,
      i32 playerLottery, i32 finalRewardIconId, Text finalRewardName, Text replaceRewardDetail,
      i32 maskIconId, i32 cumulativeConnectionNum, List<BonusInfoData> randomBonuses,
      List<CelebrationTreasureHuntSourceMaterialMsgData> sourceMaterials,
      List<CelebrationTreasureHuntRewardMsgData> connectionBonuses,
      List<CelebrationTreasureHuntCumulativeRewardMsgData> cumulativeConnectionBonuses, bool taskShine,
      Extra extraInfo);
REPLY(19221, GC_CELEBRATION_TREASURE_HUNTS_TASK, i32 leftTime, i32 nowTaskType,
      List<CelebrationTreasureHuntTaskPanelMsgData> taskPanelList, Extra extraInfo);
}  // namespace CelebrationtreasurehuntGCMessage

namespace ApplicationCMD {
using namespace CelebrationtreasurehuntGCMessage;
}
}  // namespace game
