#pragma once
#include "game/net/family.h"

namespace game {

struct MasteryMsgModelData {
  i32 masteryId = 0;
  Text name;
  i32 icon = 0;
  Text desc;
  i32 useState = 0;
  i32 activiteEffects = 0;  // how many are active
  i8 activiteAll = 0;
  Extra extraInfo;
  FIELDS(masteryId, name, icon, desc, useState, activiteEffects, activiteAll, extraInfo)
};

// Any other cost is an item.
namespace MasteryCost {
inline constexpr i32 CURRENCY = 1;
}

struct MasteryEffectActivityCostModelData {
  i32 type = 0;  // MasteryCost
  i32 id = 0;
  Text name;
  i32 amount = 0;
  Extra extraInfo;
  FIELDS(type, id, name, amount, extraInfo)
};

struct MasteryEffectMsgModelData {
  i32 masteryEffectId = 0;
  Text name;
  i32 icon = 0;
  Markup desc;
  i32 activeState = 0;  // 0: not active
  Text activeDesc;
  List<MasteryEffectActivityCostModelData> costModels;
  Extra extraInfo;
  FIELDS(masteryEffectId, name, icon, desc, activeState, activeDesc, costModels, extraInfo)
};

namespace MasteryCGMessage {
// Provisional: the arguments stand in the order of their callers, with the widths that the answers give them.
REQUEST(15877, CG_MASTERY_PANEL, i32 heroId);
REQUEST(15879, CG_MASTERY_EFFECT_PANEL, i32 heroId, i32 masteryId);
REQUEST(15881, CG_MASTERY_USE, i32 heroId, i32 masteryId);
REQUEST(15882, CG_MASTERY_EFFECT_ACTIVE, i32 heroId, i32 masteryId, i32 effectId);
}  // namespace MasteryCGMessage

namespace MasteryGCMessage {
REPLY(15878, GC_MASTERY_PANEL, i32 heroId, List<MasteryMsgModelData> masteries, Extra extraInfo);
REPLY(15880, GC_MASTERY_EFFECT_PANEL, i32 heroId, i32 masteryId, Text masteryName,
      List<MasteryEffectMsgModelData> effects, Extra extraInfo);
}  // namespace MasteryGCMessage

namespace ApplicationCMD {
using namespace MasteryGCMessage;
}
}  // namespace game
