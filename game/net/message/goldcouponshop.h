#pragma once
#include "game/net/message/material.h"

namespace game {

using GoldCouponProductInfoData = CouponProductInfoData;

namespace GoldcouponshopCGMessage {
REQUEST(CG_GOLD_COUPON_PANEL);
// Provisional: as the shop for plain coupons exchanges.
REQUEST(CG_GOLD_COUPON_EXCHANGE, i8 productType, i32 productId);
REQUEST(CG_GOLD_COUPON_EXCHANGE_BAT, i8 productType, i32 productId);
}  // namespace GoldcouponshopCGMessage

namespace GoldcouponshopGCMessage {
REPLY(GC_GOLD_COUPON_PANEL, List<GoldCouponProductInfoData> products, Extra extraInfo);
REPLY(GC_GOLD_COUPON_EXCHANGE, Markup info, Extra extra);
}  // namespace GoldcouponshopGCMessage

namespace ApplicationCMD {
using namespace GoldcouponshopGCMessage;
}
}  // namespace game
