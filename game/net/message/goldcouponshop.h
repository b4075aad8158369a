#pragma once
#include "game/net/message/material.h"

namespace game {

using GoldCouponProductInfoData = CouponProductInfoData;

namespace GoldcouponshopCGMessage {
REQUEST(17891, CG_GOLD_COUPON_PANEL);
// Provisional: as the shop for plain coupons exchanges.
REQUEST(17893, CG_GOLD_COUPON_EXCHANGE, i8 productType, i32 productId);
REQUEST(17894, CG_GOLD_COUPON_EXCHANGE_BAT, i8 productType, i32 productId);
}  // namespace GoldcouponshopCGMessage

namespace GoldcouponshopGCMessage {
REPLY(17892, GC_GOLD_COUPON_PANEL, List<GoldCouponProductInfoData> products, Extra extraInfo);
REPLY(17895, GC_GOLD_COUPON_EXCHANGE, Markup info, Extra extra);
}  // namespace GoldcouponshopGCMessage

namespace ApplicationCMD {
using namespace GoldcouponshopGCMessage;
}
}  // namespace game
