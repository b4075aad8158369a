/*
 * Exchanges resources through merchants: the panel reply brings the whole list of MerchantInfo,
 * and an exchange request names one of them by merchantId.
 */
#pragma once
#include "game/net/family.h"

namespace game {

struct MerchantInfo {
  i32 merchantId = 0;
  i8 canUp = 0;
  i32 icon = 0;
  Text name;
  i32 state = 0;
  i32 canExchangeNum = 0;
  List<BonusInfoData> fromResource;
  i32 fromIcon = 0;
  List<BonusInfoData> toResource;
  i32 toIcon = 0;
  i32 replenishGold = 0;
  i32 canReplenishNum = 0;
  Extra extraInfo;
  FIELDS(merchantId, canUp, icon, name, state, canExchangeNum, fromResource, fromIcon, toResource, toIcon,
         replenishGold, canReplenishNum, extraInfo)
};

namespace CommerceCGMessage {
REQUEST(11700, CG_COMMERCE_PANEL);
REQUEST(11701, CG_COMMERCE_UPDATE);  // raises its level
REQUEST(11702, CG_MERCHANT_EXCHANGE, i32 merchantId);
}  // namespace CommerceCGMessage

namespace CommerceGCMessage {
REPLY(11703, GC_COMMERCE_PANEL, Text name, i32 rarity, i32 couponId, List<Text> desc,
      List<MerchantInfo> merchantInfos, Extra extraInfo);
// Brings one merchant in full. Find the entry with the same merchantId in the list from
// GC_COMMERCE_PANEL and replace it as a whole, since no field says what changed.
REPLY(11704, GC_MERCHANT_UPDATE, MerchantInfo merchantInfo, Extra extraInfo);
}  // namespace CommerceGCMessage

namespace ApplicationCMD {
using namespace CommerceGCMessage;
}
}  // namespace game
