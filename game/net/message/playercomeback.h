// The programme for players who return.
#pragma once
#include "game/net/family.h"
#include "game/net/states.h"

namespace game {

// Provisional: it is only known that the first day in state 2 is shown first, and then the first in state 3.
namespace ComeBackState {
inline constexpr i32 CLAIMED = 1, CLAIMABLE = 2, AHEAD = 3;
}

struct PlayerComeBackBonusData {
  i32 day = 0;
  List<BonusInfoData> bonus;
  i32 bonusState = 0;  // ComeBackState
  Extra extraInfo;
  FIELDS(day, bonus, bonusState, extraInfo)
};

// Any other reward was claimed, too.
namespace ActivationState {
inline constexpr i32 CLAIMABLE = 1, AHEAD = 2, CLAIMED = 3;
}

struct PlayerComeBackActivationInfoMsgData {
  i32 rewardId = 0;
  i32 rewardState = 0;  // ActivationState
  i32 activationTarget = 0;
  List<BonusInfoData> reward;
  i32 percent = 0;
  Extra extraInfo;
  FIELDS(rewardId, rewardState, activationTarget, reward, percent, extraInfo)
};

struct PlayerComeBackTaskInfoMsgData {
  i32 taskId = 0;
  Text taskName;
  Text taskDes;
  Text taskTarget;
  Text taskSchedule;
  i32 activation = 0;
  i32 comeBackCoin = 0;
  i32 taskState = 0;  // TaskState
  Extra extraInfo;
  FIELDS(taskId, taskName, taskDes, taskTarget, taskSchedule, activation, comeBackCoin, taskState, extraInfo)
};

struct PlayerComeBackShopInfoMsgData {
  i32 rewardId = 0;
  List<BonusInfoData> reward;
  i32 price = 0;
  i32 buyLimit = 0;  // 0: none
  i32 buyCount = 0;
  Text rewardName;
  i32 rewardType = 0;
  Extra extraInfo;
  FIELDS(rewardId, reward, price, buyLimit, buyCount, rewardName, rewardType, extraInfo)
};

namespace PlayercomebackCGMessage {
REQUEST(14192, CG_REQ_PLAYER_COMEBACK_PANEL);
REQUEST(14196, CG_REQ_PLAYER_COMEBACK_SHOP_PANEL);
// Provisional: the widths of these five, as the answers carry the same values; a claim names its row.
REQUEST(14191, CG_REQ_COMEBACK_BONUS, i32 day);
REQUEST(14194, CG_REQ_PLAYER_COMEBACK_TASK_PANEL, i32 day);  // 0: today
REQUEST(14198, CG_PLAYER_COMEBACK_ACTIVATION_REWARD, i32 rewardId);
REQUEST(14199, CG_PLAYER_COMEBACK_TASK_REWARD, i32 taskId);
REQUEST(14200, CG_PLAYER_COMEBACK_SHOPPING, i32 rewardId, i32 count);
}  // namespace PlayercomebackCGMessage

namespace PlayercomebackGCMessage {
// "endTime" of extraInfo: the milliseconds left.
REPLY(14193, GC_PLAYER_COMEBACK_PANEL, List<PlayerComeBackBonusData> days, Extra extraInfo);
REPLY(14195, GC_PLAYER_COMEBACK_TASK_PANEL, i32 day, i32 unlockDays, i32 currActivation, i32 leftTime,
      List<PlayerComeBackActivationInfoMsgData> activationInfos,
      List<PlayerComeBackTaskInfoMsgData> taskInfos, Extra extraInfo);
REPLY(14197, GC_PLAYER_COMEBACK_SHOP_PANEL, i32 comeBackCoin, i32 leftTime,
      List<PlayerComeBackShopInfoMsgData> shopInfos, Extra extraInfo);
}  // namespace PlayercomebackGCMessage

namespace ApplicationCMD {
using namespace PlayercomebackGCMessage;
}
}  // namespace game
