// The daily sign-in.
#pragma once
#include "game/net/family.h"
#include "game/net/states.h"

namespace game {

// Any other day was missed.
namespace SignState {
inline constexpr i32 CAN_SIGN = 1, SIGNED = 2;
}

struct NewSignDayInfoMsgData {
  i32 dayId = 0;
  i32 state = 0;  // SignState
  List<BonusInfoData> dayReward;
  Extra extraInfo;
  FIELDS(dayId, state, dayReward, extraInfo)
};

struct NewSignContinuousInfoMsgData {
  i32 rewardId = 0;
  i32 continuousDayTarget = 0;
  i32 state = 0;  // RewardStateFrom1
  List<BonusInfoData> rewards;
  i32 percent = 0;
  Extra extraInfo;
  FIELDS(rewardId, continuousDayTarget, state, rewards, percent, extraInfo)
};

struct NewSignAccumulateInfoMsgData {
  i32 id = 0;
  Text name;
  i32 state = 0;  // Provisional: RewardStateFrom1
  List<BonusInfoData> bonusInfos;
  Extra extraInfo;
  FIELDS(id, name, state, bonusInfos, extraInfo)
};

namespace NewsignCGMessage {
REQUEST(20223, CG_NEW_SIGN_PANEL);
REQUEST(20224, CG_NEW_SIGN_ACCUMULATE_PANEL);
REQUEST(20227, CG_NEW_SIGN_SIGNIN);
// Provisional: both name their row as the answers do.
REQUEST(20225, CG_NEW_SIGN_ACCUMULATE_REWARD, i32 id);
REQUEST(20226, CG_NEW_SIGN_CONTINUOUS_REWARD, i32 rewardId);
}  // namespace NewsignCGMessage

namespace NewsignGCMessage {
REPLY(20228, GC_NEW_SIGN_ACCUMULATE_PANEL, i32 dayCount, List<NewSignAccumulateInfoMsgData> taskInfos,
      Extra extraInfo);
// "accumulate" of extraInfo: a reward for the total of days waits.
REPLY(20229, GC_NEW_SIGN_PANEL, i32 nextRefreshTime, BonusInfoData vipReward, i32 currDayId,
      i8 currDayCanSign, i32 continuousDayCount, List<NewSignDayInfoMsgData> dayInfos,
      List<NewSignContinuousInfoMsgData> continuousInfos, Extra extraInfo);
}  // namespace NewsignGCMessage

namespace ApplicationCMD {
using namespace NewsignGCMessage;
}
}  // namespace game
