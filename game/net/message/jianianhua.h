// The carnival and the spending ranking that go with a wheel or the tiger machine.
#pragma once
#include "game/net/family.h"
#include "game/net/states.h"

namespace game {

// Read by its position: first the spending ranking, then the carnival.
struct RankJiaNianHuaOpenStateData {
  i32 type = 0;
  i32 state = 0;  // 1: open
  Extra extraInfo;
  FIELDS(type, state, extraInfo)
};

struct JiaNianHuaBonusModelData {
  i32 bonusID = 0;
  Text boxName;
  List<BonusInfoData> bonusArr;
  i32 needSelfCost = 0;
  i32 state = 0;  // Provisional: RewardState
  Extra extraInfo;
  FIELDS(bonusID, boxName, bonusArr, needSelfCost, state, extraInfo)
};

namespace JianianhuaCGMessage {
REQUEST(13873, CG_REQ_JIANIANHUA_BONUS, i32 intentionID, i32 intentionType, i32 bonusID);
REQUEST(13874, CG_REQ_JIANIANHUA_PANEL, i32 intentionID);
REQUEST(13876, CG_REQ_JIANIANHUA_RANK_STATE, i32 intentionID);
REQUEST(13878, CG_REQ_CLOSE_INTENTION_EXTRA_PANEL, i32 intentionID);
}  // namespace JianianhuaCGMessage

namespace JianianhuaGCMessage {
REPLY(13875, GC_JIANIANHUA_PANEL, i32 intentionID, i32 intentionType, i32 leftTime, i32 serverCost,
      List<i32> serverCostLevelsArr, i32 selfCost, List<JiaNianHuaBonusModelData> jiaNianHuaBonusArr,
      Extra extraInfo);
REPLY(13877, GC_JIANIANHUA_RANK_STATE, List<RankJiaNianHuaOpenStateData> rankJiaNianHuaOpenState,
      i32 intentionID, Extra extraInfo);
}  // namespace JianianhuaGCMessage

namespace ApplicationCMD {
using namespace JianianhuaGCMessage;
}
}  // namespace game
