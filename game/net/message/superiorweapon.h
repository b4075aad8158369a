/*
 * Declares the messages for the collection of superior weapons and for improving a single weapon.
 * The panel lists the places, while the weapons themselves are SuWeaponItemData records from
 * suweaponbag.h, which also supplies the effect rows and WeaponStep. Requests that improve a
 * weapon name it by bagIndex; composing names a suWeaponId, and equipping needs both.
 */
#pragma once
#include "game/net/message/suweaponbag.h"

namespace game {

// READY: it can be opened.
namespace WeaponPlace {
inline constexpr i32 LOCKED = 0, READY = 1, OPEN = 2;
}

// A place of the collection.
struct SuWeaponModelData {
  // Goes out again as suWeaponId when a weapon is equipped, so it is the key of the place and not
  // of a weapon in the bag.
  i32 id = 0;
  Text name;
  i32 status = 0;  // WeaponPlace
  i32 equipStatus = 0;
  Text weaponName;
  Text icon;
  i32 rarity = 0;
  i32 stars = 0;
  Text heroName;
  i8 specialEffect = 0;
  i32 unlockCurrency = 0;
  i32 unlockValue = 0;
  i8 waked = 0;
  Extra extraInfo;
  FIELDS(id, name, status, equipStatus, weaponName, icon, rarity, stars, heroName, specialEffect,
         unlockCurrency, unlockValue, waked, extraInfo)
};

struct SuWeaponConditionInfoData {
  i32 index = 0;
  Markup desc;
  i32 status = 0;
  Extra extraInfo;
  FIELDS(index, desc, status, extraInfo)
};

namespace SuperiorweaponCGMessage {
REQUEST(13184, CG_SU_WEAPON_PANEL);
REQUEST(13186, CG_SU_WEAPON_COMPOSE, i32 suWeaponId);
REQUEST(13187, CG_SU_WEAPON_EQUIP, i32 bagIndex, i32 suWeaponId);  // the id of the place
// Carries no id, so the sender cannot say which place is to be opened.
REQUEST(13188, CG_SU_WEAPON_OPEN);
REQUEST(13189, CG_SU_WEAPON_UNEQUIP, i32 bagIndex);
REQUEST(13190, CG_SU_WEAPON_UPSTAR, i32 bagIndex);
REQUEST(13191, CG_SU_WEAPON_WAKEUP, i32 bagIndex);
// enhanceType: WeaponStep.
REQUEST(13192, CG_SU_WEAPON_ENHANCE_NOTICE, i32 enhanceType, i32 bagIndex);
REQUEST(13194, CG_REQ_SELL_SUWEAPON, i32 sellType, i32 index, i32 sellCount);
REQUEST(13195, CG_SU_WEAPON_CONDITION_LIST);
REQUEST(13197, CG_SU_WEAPON_PREVIEW, i32 bagIndex);
// Breaking, reincarnating and hallowing each have a request of their own with only the bag index;
// no stage number is sent along.
REQUEST(13199, CG_SU_WEAPON_BROKEN, i32 bagIndex);
REQUEST(13200, CG_SU_WEAPON_REINCARNATE, i32 bagIndex);
REQUEST(13201, CG_SU_WEAPON_HALLOWED, i32 bagIndex);
}  // namespace SuperiorweaponCGMessage

namespace SuperiorweaponGCMessage {
REPLY(13185, GC_SU_WEAPON_PANEL, i32 openNum, i32 allNum, List<SuWeaponModelData> suWeapons,
      List<SuWeaponBaseEffectModelData> effects, Extra extraInfo);
// Repeats enhanceType and bagIndex from the request, so that the answer can be matched to the
// weapon and step that were asked about.
REPLY(13193, GC_SU_WEAPON_ENHANCE_NOTICE, i32 enhanceType, i32 bagIndex, SuWeaponItemData notice,
      Extra extraInfo);
REPLY(13196, GC_SU_WEAPON_CONDITION_LIST, List<SuWeaponConditionInfoData> conditions, Extra extraInfo);
REPLY(13198, GC_SU_WEAPON_PREVIEW_PANEL, i32 currentIndex, List<SuWeaponItemData> notice, Extra extraInfo);
}  // namespace SuperiorweaponGCMessage

namespace ApplicationCMD {
using namespace SuperiorweaponGCMessage;
}
}  // namespace game
