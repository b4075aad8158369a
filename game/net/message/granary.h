#pragma once
#include "game/net/family.h"

namespace game {

// The sowing.
struct GranaryResourceModelData {
  i32 currencyValue = 0;  // seeds sown
  i32 maxValue = 0;
  i32 valuePerTime = 0;  // silver for one sowing
  i32 countDown = 0;
  i32 cdLimit = 0;  // from this cooldown on nobody can sow
  Extra extraInfo;
  FIELDS(currencyValue, maxValue, valuePerTime, countDown, cdLimit, extraInfo)
};

// Grain that the king has released.
struct GranaryRewardModelData {
  Text rewardId;
  i32 num = 0;
  i32 leftTime = 0;
  Extra extraInfo;
  FIELDS(rewardId, num, leftTime, extraInfo)
};

namespace GranaryStage {
inline constexpr i32 PREPARATION = 0, EARLY_WINTER = 1, WINTER = 2, SPRING = 3, SUMMER = 4, AUTUMN = 5;
}

namespace GranaryCGMessage {
REQUEST(17149, CG_GRANARY_PANEL);
REQUEST(17151, CG_GRANARY_SOW);
REQUEST(17152, CG_GRANARY_HARVEST);
REQUEST(17153, CG_GRANARY_DISTRIBUTE);
REQUEST(17154, CG_GRANARY_KING_DISTRIBUTE_PANEL);
REQUEST(17156, CG_GRANARY_RECEIVE_FOOD);
REQUEST(17157, CG_CLOSE_REWARD_PANEL);
}  // namespace GranaryCGMessage

namespace GranaryGCMessage {
// Provisional: which number is which; only their widths are known.
// stage: GranaryStage.
REPLY(17150, GC_GRANARY_PANEL, i32 stage, i32 countDown, i32 savingFoodNum, i32 maxSaveNum,
      GranaryResourceModelData resources, i32 canSowNum, i32 granarySeedMax, i32 outputCount, i32 outputRatio,
      i8 isKingOrFirstOfficial, i8 isCollected, i32 exp, i32 unused, Extra extraInfo);
REPLY(17155, GC_GRANARY_KING_DISTRIBUTE_PANEL, List<GranaryRewardModelData> rewards, Extra extraInfo);
}  // namespace GranaryGCMessage

namespace ApplicationCMD {
using namespace GranaryGCMessage;
}  // namespace ApplicationCMD
}  // namespace game
