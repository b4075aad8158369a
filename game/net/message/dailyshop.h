#pragma once
#include "game/net/family.h"

namespace game {

// Any other type is a currency or a kind of reward.
namespace DailyShopGoods {
inline constexpr i32 PRODUCT_TYPE_MATERIAL = 1, PRODUCT_TYPE_ITEM = 2;
}

struct DailyShopItemData {
  Text itemName;
  i32 discount = 0;
  i32 bonusType = 0;  // DailyShopGoods
  i32 bonusValue = 0;
  Text itemIcon;
  i32 currency = 0;
  i32 oldPrice = 0;
  i32 currentPrice = 0;
  i8 hasBought = 0;
  Markup tips;
  Extra extraInfo;
  FIELDS(itemName, discount, bonusType, bonusValue, itemIcon, currency, oldPrice, currentPrice, hasBought,
         tips, extraInfo)
};

namespace DailyshopCGMessage {
REQUEST(12443, CG_REQUEST_DAILY_SHOP);
// Provisional: the goods have no id, so their place in the list names them.
REQUEST(12442, CG_BUY_DAILY_SHOP_ITEM, i32 index);
}  // namespace DailyshopCGMessage

namespace DailyshopGCMessage {
REPLY(12444, GC_DAILY_SHOP, i32 points, i32 totalPoints, List<DailyShopItemData> items,
      i32 leftRefreshTimeInSeconds, i32 leftChargeTimeInSeconds, i32 needChargeGold, i32 extraBonusGold,
      i32 chargedGold, Extra extraInfo);
}  // namespace DailyshopGCMessage

namespace ApplicationCMD {
using namespace DailyshopGCMessage;
}
}  // namespace game
