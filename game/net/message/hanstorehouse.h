#pragma once
#include "game/net/family.h"
#include "game/net/states.h"

namespace game {

struct HanOpenMapTimesRewardData {
  i32 rewardId = 0;
  i32 needOpenTimes = 0;
  List<BonusInfoData> rewards;
  i32 rewardState = 0;  // RewardState
  Extra extraInfo;
  FIELDS(rewardId, needOpenTimes, rewards, rewardState, extraInfo)
};

namespace HanstorehouseCGMessage {
REQUEST(17255, CG_HAN_STOREHOUSE_PANEL);
REQUEST(17256, CG_HAN_STOREHOUSE_ABANDON_TREASURE);
REQUEST(17261, CG_HAN_STOREHOUSE_OPEN_MAP);
// Provisional: both widths, as the answers carry these ids.
REQUEST(17257, CG_HAN_STOREHOUSE_RECEIVE_TREASURE_REWARD, i32 cityId);
REQUEST(17258, CG_HAN_STOREHOUSE_RECEIVE_ACTIVITY_REWARD, i32 rewardId);
}  // namespace HanstorehouseCGMessage

namespace HanstorehouseGCMessage {
REPLY(17259, GC_HAN_STOREHOUSE_TREASURE_PANEL, List<BonusInfoData> bonuses, Extra extraInfo);
// cityId is -1 without a treasure; situation has one character for the country of each city.
// Provisional: the order within the five integers and within the two texts.
REPLY(17260, GC_HAN_STOREHOUSE_PANEL, i32 activityCountDown, i32 mapNum, i32 usedMapNum,
      Markup treasureCityName, i32 cityId, i32 treasureCountDown,
      List<HanOpenMapTimesRewardData> openTimesRewards, Text situation, Extra extraInfo);
}  // namespace HanstorehouseGCMessage

namespace ApplicationCMD {
using namespace HanstorehouseGCMessage;
}
}  // namespace game
