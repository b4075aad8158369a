/*
 * Declares the messages of the dragon treasure draw. The opening answer brings the whole panel,
 * while the random answer brings one result and the counters that go with it. Extra rewards depend
 * on the number of draws and have their own request and answer.
 */
#pragma once
#include "game/net/family.h"

namespace game {

struct DragonTreasureRewardInfoData {
  i8 prizeType = 0;
  Text iconId;
  Text itemName;
  i32 amount = 0;
  Extra extraInfo;
  FIELDS(prizeType, iconId, itemName, amount, extraInfo)
};

struct DragonTreasureExtraRewardData {
  // Despite its name, this is a count and not a player level.
  i32 levelNeed = 0;  // draws
  i32 levelReward = 0;
  Extra extraInfo;
  FIELDS(levelNeed, levelReward, extraInfo)
};

namespace DragontreasureCGMessage {
REQUEST(11276, CG_DRAGON_TREASURE);
// Provisional: both are empty, since their answers name nothing that could be chosen.
REQUEST(11277, CG_GET_DRAGON_TREASURE_EXTRA_REWARD);
REQUEST(11281, CG_DRAGON_TREASURE_GET);
}  // namespace DragontreasureCGMessage

namespace DragontreasureGCMessage {
REPLY(11278, GC_DRAGON_TREASURE, List<DragonTreasureRewardInfoData> rewardDetails,
      DragonTreasureRewardInfoData result, i32 freeTimes, i32 gold, List<Text> desc, i32 todayCount,
      List<DragonTreasureExtraRewardData> extraReward, i32 remainExtraReward, Extra extraInfo);
// Leaves out rewardDetails, desc and extraReward, so keep those from the last GC_DRAGON_TREASURE
// and replace only the result and the counters.
REPLY(11279, GC_DRAGON_TREASURE_RANDOM, DragonTreasureRewardInfoData result, i32 freeTimes, i32 gold,
      i32 todayCount, i32 remainExtraReward, i32 index, Extra extraInfo);
REPLY(11280, GC_GET_DRAGON_TREASURE_EXTRA_REWARD, i32 canGetNum, Extra extraInfo);
REPLY(11282, GC_DRAGON_TREASURE_GET, i32 canGet, Extra extraInfo);
}  // namespace DragontreasureGCMessage

namespace ApplicationCMD {
using namespace DragontreasureGCMessage;
}
}  // namespace game
