#pragma once
#include "game/net/family.h"
#include "game/net/states.h"

namespace game {

// A period; "redPoint" of extraInfo marks it.
struct ImperialWayTimeMsgModelData {
  i32 unlockTime = 0;
  i32 unlockState = 0;  // 0: locked
  Extra extraInfo;
  FIELDS(unlockTime, unlockState, extraInfo)
};

struct ImperialStepTitleMsgModelData {
  i32 stepType = 0;
  Text name;
  Extra extraInfo;
  FIELDS(stepType, name, extraInfo)
};

struct ImperialStepRewardMsgModelData {
  i32 id = 0;
  Text desc;
  List<BonusInfoData> bonuses;
  i32 currRate = 0;
  i32 distRate = 0;  // the progress needed
  i32 state = 0;     // Provisional: RewardState; only the order is known
  Extra extraInfo;
  FIELDS(id, desc, bonuses, currRate, distRate, state, extraInfo)
};

namespace ImperialwayCGMessage {
// Provisional: all widths, as the answer carries the same values. 0 leaves the choice to the server.
REQUEST(17467, CG_IMPERIAL_WAY_PANEL, i32 unlockTime, i32 stepType);
REQUEST(17469, CG_IMPERIAL_WAY_REWARD, i32 id);
}  // namespace ImperialwayCGMessage

namespace ImperialwayGCMessage {
REPLY(17468, GC_IMPERIAL_WAY_PANEL, i32 unlockTime, i32 stepType, i32 icon, Text desc, i32 countDown,
      List<ImperialWayTimeMsgModelData> timeList, List<ImperialStepTitleMsgModelData> titleList,
      List<ImperialStepRewardMsgModelData> rewardList, Extra extraInfo);
}  // namespace ImperialwayGCMessage

namespace ApplicationCMD {
using namespace ImperialwayGCMessage;
}
}  // namespace game
