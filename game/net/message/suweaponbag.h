#pragma once
#include "game/net/family.h"

namespace game {

struct SuWeaponBaseEffectModelData {
  i32 key = 0;
  float value = 0;
  Extra extraInfo;
  FIELDS(key, value, extraInfo)
};

// What a weapon grows by next. The steps to the four stages follow.
namespace WeaponStep {
inline constexpr i32 NO_STEP = 0, STAR_STEP = 1;
}

// The stages of a superior weapon, and of the hero to whom it belongs.
namespace WeaponStage {
inline constexpr i32 BASE = 0, AWAKENED = 1, BROKEN = 2, REINCARNATED = 3, HALLOWED = 4;
}

// A superior weapon of the player.
struct SuWeaponItemData {
  i32 suWeaponItemID = 0;  // the weaponId of its sheet
  i32 bagID = 0;
  i32 index = 0;
  i8 hasWeared = 0;
  i32 curStarLevel = 0;
  i32 maxStarLevel = 0;
  i8 canSell = 0;
  i32 sellType = 0;
  i32 sellValue = 0;
  i8 suWeaponIsWeaked = 0;  // WeaponStage
  List<BonusInfoData> upStarCostBonus;
  List<BonusInfoData> wakeCostBonus;
  Markup relationHeroAddDscUnWeaked;
  Markup relationHeroAddDscWeaked;
  List<SuWeaponBaseEffectModelData> baseEffectList;
  Extra extraInfo;
  FIELDS(suWeaponItemID, bagID, index, hasWeared, curStarLevel, maxStarLevel, canSell, sellType, sellValue,
         suWeaponIsWeaked, upStarCostBonus, wakeCostBonus, relationHeroAddDscUnWeaked,
         relationHeroAddDscWeaked, baseEffectList, extraInfo)
};

struct SuWeaponFrgmentItemData {
  i32 frgmentItemID = 0;
  i32 bagID = 0;
  i32 index = 0;
  i32 frgmentIcon = 0;
  i32 count = 0;
  Text name;
  Text relationHeroName;
  Markup dsc;
  i32 sellType = 0;
  i32 sellValue = 0;
  i32 quality = 0;
  Extra extraInfo;
  FIELDS(frgmentItemID, bagID, index, frgmentIcon, count, name, relationHeroName, dsc, sellType, sellValue,
         quality, extraInfo)
};

namespace SuweaponbagGCMessage {
REPLY(13291, GC_SUPERIOR_WEPON_BAG_UPDATE, List<SuWeaponItemData> weapons, Extra extraInfo);
REPLY(13294, GC_SUPERIOR_WEPON_ITEM_UPDATE, SuWeaponItemData weapon, Extra extraInfo);
REPLY(13292, GC_SUPERIOR_WEPON_FRGMENT_BAG_UPDATE, List<SuWeaponFrgmentItemData> fragments, Extra extraInfo);
REPLY(13293, GC_SUPERIOR_WEPON_FRGMENT_ITEM_UPDATE, SuWeaponFrgmentItemData fragment, Extra extraInfo);
// Provisional: the two numbers are taken for the key of an entry, in the order of its record.
REPLY(13290, GC_REMOVE_SUPERIOR_WEPON_ITEM, i16 bagID, i16 index, Extra extraInfo);
}  // namespace SuweaponbagGCMessage

namespace ApplicationCMD {
using namespace SuweaponbagGCMessage;
}
}  // namespace game
