#pragma once
#include "game/net/message/charge.h"

namespace game {

namespace MonthcardCGMessage {
REQUEST(13661, CG_MONTH_CARD_GET_BONUS);
REQUEST(13662, CG_MONTH_CARD_PANEL);
REQUEST(19693, CG_MONTH_CARD_NEW_PANEL);
REQUEST(19695, CG_MONTH_CARD_CAN_BUY, i32 platformType);
}  // namespace MonthcardCGMessage

namespace MonthcardGCMessage {
REPLY(13663, GC_MONTH_CARD_PANEL, i32 minCharge, i32 daysPerCard, i32 amountPerDay, i32 daysOfLeft, i8 canGet,
      i8 tomorrowShow, Extra extraInfo);
REPLY(19694, GC_MONTH_CARD_NEW_PANEL, i8 purchased, i32 orderPrice, i32 firstGold, i32 daysPerCard,
      i32 amountPerDay, i32 daysOfLeft, Extra extraInfo);
REPLY(19696, GC_MONTH_CARD_CAN_BUY, i8 canBuy, ChargeInfoData charges, Extra extraInfo);
}  // namespace MonthcardGCMessage

namespace ApplicationCMD {
using namespace MonthcardGCMessage;
}
}  // namespace game
