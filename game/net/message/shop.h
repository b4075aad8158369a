#pragma once
#include "game/net/message/common_item.h"

namespace game {

// What still counts as an offer worth keeping.
struct ShopRefreshLimit {
  i32 rarityId = 0;
  i32 roleLevel = 0;      // the highest for which it holds
  i32 skillQuantity = 0;  // the fewest
  Extra extraInfo;
  FIELDS(rarityId, roleLevel, skillQuantity, extraInfo)
};

// From which level of the lord the shop offers a quality.
struct ShopOpenLevelData {
  i32 roleLevel = 0;
  i32 rarity = 0;
  Extra extraInfo;
  FIELDS(roleLevel, rarity, extraInfo)
};

namespace ShopItemType {
inline constexpr i8 PRODUCT_TYPE_MATERIAL = 0, PRODUCT_TYPE_ITEM = 1;
}

// An offer of the peddler.
struct HuolangItemData {
  i32 index = 0;
  i16 currency = 0;
  Text icon;
  i32 count = 0;
  i8 shopItemType = 0;  // ShopItemType
  i32 shopItemId = 0;
  i32 price = 0;
  i8 soldOut = 0;
  Text name;
  Markup description;
  Extra extraInfo;
  FIELDS(index, currency, icon, count, shopItemType, shopItemId, price, soldOut, name, description, extraInfo)
};

namespace ShopCGMessage {
REQUEST(6265, CG_SHOP_INFO);
REQUEST(6266, CG_SHOP_UPDATE);
REQUEST(6264, CG_REFRESH_SHOP);
// Provisional: the key by which the server names the offer.
REQUEST(6260, CG_BUY_SHOP_ITEM, i32 shopId);
REQUEST(6270, CG_REQUEST_HUOLANG_SHOP);
}  // namespace ShopCGMessage

namespace ShopGCMessage {
REPLY(6267, GC_UPDATE_CD, i32 curCd, Extra extraInfo);
REPLY(6263, GC_SHOP_UPDATE, i32 shopLevel, i32 maxShopLevel, i32 shopExp, i32 shopMaxExp, i32 curCd,
      i8 occupy, List<Ref<ShopItem>> items, Extra extraInfo);
REPLY(6261, GC_SHOP_INFO, i32 maxCd, i32 clearCd, List<ShopRefreshLimit> refreshLimit, i32 shopSpecialCityId,
      Text shopSpecialCityName, List<ShopOpenLevelData> shopOpenLevel, Extra extraInfo);
REPLY(6262, GC_SHOPITEM_UPDATE, Ref<ShopItem> item, Extra extraInfo);
REPLY(6272, GC_HUOLANG_SHOP_ITEMS, List<HuolangItemData> items, i32 nextRefreshTime, i32 leftRefreshTimes,
      Extra extraInfo);
REPLY(6271, GC_HUOLANG_ITEM_UPDATE, HuolangItemData item, Extra extraInfo);
}  // namespace ShopGCMessage

namespace ApplicationCMD {
using namespace ShopGCMessage;
}
}  // namespace game
