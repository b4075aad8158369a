#pragma once
#include "game/net/family.h"

namespace game {

// A product of the shop for coupons.
struct CouponProductInfoData {
  static constexpr i8 MATERIAL = 1, ITEM = 2;
  i8 productType = 0;
  i32 productId = 0;
  Text title;
  i32 exchange = 0;  // its price in coupons
  Text iconId;       // of an item, or the number of the material
  i16 availableLevel = 0;
  i8 levelAvailable = 0;
  Text tip;
  Extra extraInfo;
  FIELDS(productType, productId, title, exchange, iconId, availableLevel, levelAvailable, tip, extraInfo)
};

}  // namespace game
