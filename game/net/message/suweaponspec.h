#pragma once
#include "game/net/family.h"

namespace game {

// One result of a draw.
struct SuWeaponFragmentItemsData {
  Text fragmentName;
  Text fragmentIcon;
  Text relationshipHero;
  i32 rarityId = 0;
  Extra extraInfo;
  FIELDS(fragmentName, fragmentIcon, relationshipHero, rarityId, extraInfo)
};

namespace FragmentDraw {
inline constexpr i32 FREE = 1, FOR_CHARMS = 2, ONE_FOR_GOLD = 3, TEN_FOR_GOLD = 4;
}

namespace SuweaponspecCGMessage {
REQUEST(13237, CG_REQ_WEAPON_SPECTRUM_PANEL);
REQUEST(13239, CG_REQ_FRAGMENT_EXTRACT, i32 extractType);  // FragmentDraw
REQUEST(13241, CG_REQ_FRAGMENT_EXTRACT_AUTO_SELL, i32 extractType, i32 autoSellType);
}  // namespace SuweaponspecCGMessage

namespace SuweaponspecGCMessage {
// Provisional: which of the seven plain numbers means what; the discount follows its flag.
REPLY(13238, GC_WEAPON_SPECTRUM_PANEL, i32 weaponCharmLeft, i32 priceOfItem, i32 oneBuyPriceOfGold,
      i32 tenBuyPriceOfGold, i8 hasDiscount, i32 discountValue, i32 freeCount, Long leftTimesToFree,
      i32 willArisePurpleCount, Extra extraInfo);
REPLY(13240, GC_FRAGMENT_EXTRACT_RESULT, List<SuWeaponFragmentItemsData> results, Extra extraInfo);
}  // namespace SuweaponspecGCMessage

namespace ApplicationCMD {
using namespace SuweaponspecGCMessage;
}
}  // namespace game
