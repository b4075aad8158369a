#pragma once
#include "game/net/family.h"

namespace game {

struct OrdnanceSoldierInfoData {
  i32 soldierType = 0;
  Text name;
  Extra extraInfo;
  FIELDS(soldierType, name, extraInfo)
};

struct OrdnanceInfoData {
  i32 type = 0;
  Text name;
  Text icon;
  i32 level = 0;
  Text desc;
  Text effectDesc;
  Text currEffectInfo;
  Text nextEffectInfo;
  i8 full = 0;
  i32 rate = 0;
  i32 maxRate = 0;
  i32 stillCost = 0;  // steel
  i32 ordnanceCost = 0;
  Extra extraInfo;  // with "uoc" 1, "ocj" lists the costs
  FIELDS(type, name, icon, level, desc, effectDesc, currEffectInfo, nextEffectInfo, full, rate, maxRate,
         stillCost, ordnanceCost, extraInfo)
};

struct OrdnanceEffectInfoData {
  Text name;
  Text icon;
  i32 level = 0;
  Text desc;
  Extra extraInfo;
  FIELDS(name, icon, level, desc, extraInfo)
};

namespace OrdnanceCGMessage {
// Provisional: both types are as wide as in the answers.
REQUEST(13821, CG_ORDNANCE_PANEL, i32 soldierType);
REQUEST(13820, CG_ORDNANCE_FORGE, i32 soldierType, i32 ordnanceType);
}  // namespace OrdnanceCGMessage

namespace OrdnanceGCMessage {
REPLY(13822, GC_ORDNANCE_PANEL, List<OrdnanceSoldierInfoData> soldierInfos,
      List<OrdnanceInfoData> ordnanceInfo, OrdnanceEffectInfoData ordnanceEffectInfo, i32 soldierType,
      i32 ordnanceType, Extra extraInfo);
REPLY(13823, GC_ORDNANCE_UPDATE, i32 soldierType, i32 ordnanceType, OrdnanceInfoData ordnanceInfo,
      OrdnanceEffectInfoData ordnanceEffectInfo, i32 forgeRate, Extra extraInfo);
}  // namespace OrdnanceGCMessage

namespace ApplicationCMD {
using namespace OrdnanceGCMessage;
}
}  // namespace game
