#pragma once
#include "game/net/family.h"

namespace game {

struct HorseMenuMsgModelData {
  i32 horseId = 0;
  i32 icon = 0;
  Text name;
  i32 star = 0;
  i32 level = 0;
  i32 lockState = 0;  // 0: locked
  Extra extraInfo;
  FIELDS(horseId, icon, name, star, level, lockState, extraInfo)
};

// A horse at one star and level.
struct HorseBasePropertyMsgModelData {
  i32 horseId = 0;
  i32 icon = 0;
  Text name;
  i32 star = 0;
  i32 level = 0;
  Markup desc;
  i32 atk = 0;
  i32 defence = 0;
  i32 matrixSolider = 0;
  List<Markup> features;
  Markup speed;
  List<Markup> skills;  // in pairs: a skill, and what stands in brackets behind it
  Extra extraInfo;
  FIELDS(horseId, icon, name, star, level, desc, atk, defence, matrixSolider, features, speed, skills,
         extraInfo)
};

struct HorseAddExpCostMsgModelData {
  i32 costType = 0;
  i32 costValue = 0;
  Extra extraInfo;
  FIELDS(costType, costValue, extraInfo)
};

// What the player has made of a horse.
struct HorseExtendInfoMsgModelData {
  i32 horseId = 0;
  i32 heroIconId = 0;  // headIconID of its rider, or 0
  i32 state = 0;
  i32 lockState = 0;
  i32 unlockResourceType = 0;
  i32 unlockResourceValue = 0;
  i32 exp = 0;
  i32 maxExp = 0;
  List<HorseAddExpCostMsgModelData> addExpCost;
  Text starItemName;
  i32 starItemCount = 0;
  Extra extraInfo;
  FIELDS(horseId, heroIconId, state, lockState, unlockResourceType, unlockResourceValue, exp, maxExp,
         addExpCost, starItemName, starItemCount, extraInfo)
};

namespace HorseUpdate {
inline constexpr i32 NOTHING = 0, EXPERIENCE = 1, STAR = 2, UNLOCKED = 3, LEVEL = 4;
}

namespace HorseCGMessage {
// Provisional: the arguments stand in the order of their callers, with the widths that the answers give them.
REQUEST(14912, CG_HORSE_PANEL);
REQUEST(14915, CG_HORSE_UNLOCK, i32 horseId);
REQUEST(14916, CG_HORSE_ADD_EXP, i32 horseId, i32 costType);
// Provisional: 1 confirms; 0 is taken to ask for the preview.
REQUEST(14917, CG_HORSE_STARUP, i32 horseId, i32 confirmed);
REQUEST(14919, CG_HORSE_EQUIP, i32 horseId, Long heroUUID);
REQUEST(14920, CG_HORSE_SHOW, i32 horseId, i32 star);
REQUEST(14922, CG_HORSE_INFO, i32 horseId);
}  // namespace HorseCGMessage

namespace HorseGCMessage {
REPLY(14913, GC_HORSE_PANEL_MENU, List<HorseMenuMsgModelData> menu, Extra extraInfo);
// updateType: HorseUpdate.
REPLY(14914, GC_UPDATE_HORSE_INFO, i32 updateType, i32 multiple,
      List<HorseBasePropertyMsgModelData> baseProperty, List<HorseExtendInfoMsgModelData> extendInfo,
      Extra extraInfo);
REPLY(14918, GC_HORSE_STARUP_VIEW, List<HorseBasePropertyMsgModelData> baseProperty, Extra extraInfo);
REPLY(14921, GC_HORSE_SHOW, i32 star, List<HorseBasePropertyMsgModelData> baseProperty, Extra extraInfo);
}  // namespace HorseGCMessage

namespace ApplicationCMD {
using namespace HorseGCMessage;
}
}  // namespace game
