/*
 * Carries the weapon list and the requests to buy blueprints, make, mold and intensify. Each
 * request that changes a weapon names it by weaponID alone, so costs and steps are known to the
 * client only from the replies.
 */
#pragma once
#include "game/net/family.h"

namespace game {

// FIELDS repeats the members in the order they are declared, so a new member has to be entered in
// both places.
struct WeaponInfoData {
  i32 weaponID = 0;
  Text name;
  i16 level = 0;  // 0: not made yet
  i32 icon = 0;
  i8 unlocked = 0;
  Text unlockRaidName;
  i32 effectPropertyType = 0;
  i32 effectPropertyValue = 0;
  i32 nextLevelPropertyValue = 0;
  i32 blueprintItemID = 0;
  i32 blueprintItemGoldCost = 0;
  i32 blueprintCount = 0;
  i32 blueprintDropRaidID = 0;
  Text blueprintDropRaidName;
  i32 makeSilverCost = 0;
  i32 makeSteelCost = 0;
  i32 moldStep = 0;
  i32 moldCost = 0;
  Extra extraInfo;  // the grade, its bonuses and its costs
  FIELDS(weaponID, name, level, icon, unlocked, unlockRaidName, effectPropertyType, effectPropertyValue,
         nextLevelPropertyValue, blueprintItemID, blueprintItemGoldCost, blueprintCount, blueprintDropRaidID,
         blueprintDropRaidName, makeSilverCost, makeSteelCost, moldStep, moldCost, extraInfo)
};

namespace WeaponCGMessage {
REQUEST(7066, CG_BUY_WEAPON_BLUEPRINT, i32 weaponID);
REQUEST(7067, CG_REQUEST_WEAPON_LIST);
REQUEST(7068, CG_START_MAKE_WEAPON, i32 weaponID);
REQUEST(7069, CG_START_MOLD, i32 weaponID);
REQUEST(7073, CG_WEAPON_INTENSIFY_UPDATE, i32 weaponID);
}  // namespace WeaponCGMessage

namespace WeaponGCMessage {
REPLY(7071, GC_WEAPON_LIST, List<WeaponInfoData> weapons, Extra extraInfo);
REPLY(7072, GC_WEAPON_INFO_UPDATE, WeaponInfoData weapon, i16 multiple, Extra extraInfo);
// Brings only the new step; the other values of the weapon come with the list or
// GC_WEAPON_INFO_UPDATE.
REPLY(7070, GC_MOLD_STEP_CHANGE, i32 weaponID, i32 moldStep, Extra extraInfo);
}  // namespace WeaponGCMessage

namespace ApplicationCMD {
using namespace WeaponGCMessage;
}
}  // namespace game
