/*
 * Carries the handling of treasures: the factory panel, unlocking, intensifying, and the panels
 * for changing deputy properties and skills. A request about one treasure names it by bagIndex
 * and, except for unlocking, by wearerId as well. The panel replies bring costs, properties and
 * skills as lists of structs.
 */
#pragma once
#include "game/net/family.h"

namespace game {

struct CimeliaIntensifyCostModelData {
  i32 type = 0;
  i32 id = 0;
  Text name;
  i32 amount = 0;
  Extra extraInfo;
  FIELDS(type, id, name, amount, extraInfo)
};

struct CimeliaDeputyPropModelData {
  i32 type = 0;
  i32 value = 0;
  i8 max = 0;
  i32 maxValue = 0;
  Extra extraInfo;
  FIELDS(type, value, max, maxValue, extraInfo)
};

struct CimeliaSkillModelData {
  i32 skilltype = 0;
  i32 pos = 0;  // 1 for the attacker, else for the defender
  // There are two fixed slots, A and B. Their values are Text, unlike the i32 value in
  // CimeliaDeputyPropModelData, so convert them before calculating.
  i32 propAType = 0;
  Text propAValue;
  i32 propBType = 0;
  Text propBValue;
  Extra extraInfo;
  FIELDS(skilltype, pos, propAType, propAValue, propBType, propBValue, extraInfo)
};

namespace CimeliaCGMessage {
REQUEST(18951, CG_REQUEST_CIMELIA_FACTORY);
REQUEST(18954, CG_CIMELIA_DEBLOCKING, i32 bagIndex);
REQUEST(18955, CG_CIMELIA_INTENSIFY_PANEL, i32 bagIndex, Long wearerId);
// tenIntensify stands between bagIndex and wearerId, which follow each other directly in the panel
// requests.
REQUEST(18957, CG_CIMELIA_INTENSIFY, i32 bagIndex, i8 tenIntensify, Long wearerId);
REQUEST(18958, CG_CIMELIA_CHANGE_DEPUTY_PROP_PANEL, i32 bagIndex, Long wearerId);
REQUEST(18960, CG_CIMELIA_CHANGE_SKILL_PANEL, i32 bagIndex, Long wearerId);
}  // namespace CimeliaCGMessage

namespace CimeliaGCMessage {
REPLY(18952, GC_REQUEST_CIMELIA_FACTORY, i32 curLevel, i32 maxFactoryLvl, i8 canDisassemble, i8 hasUpdateItem,
      i32 freeConvertTimes, Extra extraInfo);
// The same count as in GC_REQUEST_CIMELIA_FACTORY, sent alone; whoever keeps the factory's state
// has to take it from both, or it goes stale.
REPLY(18953, GC_CONVERT_FREE_TIMES, i32 freeConvertTimes, Extra extraInfo);
// Provisional: the number is taken for the treasure that the request named.
REPLY(18956, GC_CIMELIA_INTENSIFY_PANEL, i32 bagIndex, List<CimeliaIntensifyCostModelData> costs,
      Extra extraInfo);
REPLY(18959, GC_CIMELIA_CHANGE_DEPUTY_PROP_PANEL, i32 cost, List<CimeliaDeputyPropModelData> propInfos,
      Extra extraInfo);
// Nothing here ties skillCount to the length of skillInfos, so walk the list by its own size.
REPLY(18961, GC_CIMELIA_CHANGE_SKILL_PANEL, i8 free, i32 cost, i32 skillCount,
      List<CimeliaSkillModelData> skillInfos, Extra extraInfo);
REPLY(18962, GC_CIMELIA_INTENSIFY_LEVEL_UP_NOTICE, Markup lvupInfo, Markup stepInfo, Extra extraInfo);
REPLY(18963, GC_CIMELIA_DEBLOCK_NOTICE, Extra extraInfo);
}  // namespace CimeliaGCMessage

namespace ApplicationCMD {
using namespace CimeliaGCMessage;
}
}  // namespace game
