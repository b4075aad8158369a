/*
 * Describes the traffic of a shop: one request asks for the goods, another names one of them by id
 * to exchange it, and a single reply carries the list. ApplicationCMD takes in the reply but not
 * the requests, which stay in their own namespace.
 */
#pragma once
#include "game/net/family.h"

namespace game {

namespace JiuDingShopItemType {
inline constexpr i32 PRODUCT_TYPE_MATERIAL = 1, PRODUCT_TYPE_ITEM = 2;
}

struct JiuDingShopItemModelData {
  i32 id = 0;
  Text name;
  i32 itemType = 0;  // JiuDingShopItemType
  i32 itemId = 0;
  Text itemIcon;
  i32 amount = 0;
  i32 prize = 0;      // the price
  i32 limitType = 0;  // 0 or less: no limit
  i32 limitCount = 0;
  i32 currCount = 0;
  Markup desc;
  Extra extraInfo;
  FIELDS(id, name, itemType, itemId, itemIcon, amount, prize, limitType, limitCount, currCount, desc,
         extraInfo)
};

namespace CrossjiudingshopCGMessage {
REQUEST(20329, CG_CROSS_JIUDING_SHOP);
// Only the id is sent, without amount or price.
REQUEST(20331, CG_CROSS_JIUDING_SHOP_EXCHANGE, i32 id);
}  // namespace CrossjiudingshopCGMessage

namespace CrossjiudingshopGCMessage {
REPLY(20330, GC_CROSS_JIUDING_SHOP, List<JiuDingShopItemModelData> items, Extra extraInfo);
}  // namespace CrossjiudingshopGCMessage

namespace ApplicationCMD {
using namespace CrossjiudingshopGCMessage;
}
}  // namespace game
