#pragma once
#include "game/net/family.h"

namespace game {

struct NewMerchantInfo {
  i32 merchantId = 0;
  i8 canUp = 0;
  i32 icon = 0;
  Text name;
  i32 state = 0;
  i32 canExchangeNum = 0;
  List<BonusInfoData> fromResource;
  List<BonusInfoData> toResource;
  i32 replenishGold = 0;
  i32 canReplenishNum = 0;
  i32 index = 0;
  i32 openLevel = 0;
  Extra extraInfo;
  FIELDS(merchantId, canUp, icon, name, state, canExchangeNum, fromResource, toResource, replenishGold,
         canReplenishNum, index, openLevel, extraInfo)
};

namespace NewcommerceCGMessage {
REQUEST(13767, CG_NEW_COMMERCE_PANEL);
REQUEST(13768, CG_NEW_MERCHANT_EXCHANGE, i32 index);
REQUEST(13772, CG_NEW_MERCHANT_LEVEL_UP_PRE, i32 index);
REQUEST(13771, CG_NEW_MERCHANT_LEVEL_UP, i32 index);
}  // namespace NewcommerceCGMessage

namespace NewcommerceGCMessage {
REPLY(13769, GC_NEW_COMMERCE_PANEL, Text name, i32 rarity, List<Text> desc,
      List<NewMerchantInfo> merchantInfos, Extra extraInfo);
REPLY(13770, GC_NEW_MERCHANT_UPDATE, NewMerchantInfo merchantInfo, Extra extraInfo);
REPLY(13773, GC_NEW_MERCHANT_LEVEL_UP_PRE, Markup preview, Extra extraInfo);
}  // namespace NewcommerceGCMessage

namespace ApplicationCMD {
using namespace NewcommerceGCMessage;
}
}  // namespace game
