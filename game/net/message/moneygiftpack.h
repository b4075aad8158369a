#pragma once
#include "game/net/message/charge.h"

namespace game {

struct MoneyGiftPackInfoMsgData {
  i32 giftId = 0;
  Text batchId;
  Text giftName;
  Markup giftDesc;
  i32 specialOffer = 0;
  Text giftIcon;
  Text giftIconFrame;
  i32 buyCount = 0;
  i32 limitBuyCount = 0;
  i32 moneyType = 0;
  i32 price = 0;
  i32 countDown = 0;
  i32 giftState = 0;
  Extra extraInfo;
  FIELDS(giftId, batchId, giftName, giftDesc, specialOffer, giftIcon, giftIconFrame, buyCount, limitBuyCount,
         moneyType, price, countDown, giftState, extraInfo)
};

namespace MoneygiftpackCGMessage {
REQUEST(20594, CG_MONEY_GIFT_PACK_PANEL);
REQUEST(20596, CG_MONEY_GIFT_PACK_CAN_BUY, i32 platformType, i32 giftId, Text batchId);
}  // namespace MoneygiftpackCGMessage

namespace MoneygiftpackGCMessage {
REPLY(20595, GC_MONEY_GIFT_PACK_PANEL, List<MoneyGiftPackInfoMsgData> giftPackInfos, Extra extraInfo);
REPLY(20597, GC_MONEY_GIFT_PACK_CAN_BUY, i8 canBuy, ChargeInfoData charges, Extra extraInfo);
}  // namespace MoneygiftpackGCMessage

namespace ApplicationCMD {
using namespace MoneygiftpackGCMessage;
}
}  // namespace game
