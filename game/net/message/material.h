#pragma once
#include "game/net/family.h"

namespace game {

struct SacrificeModeInfoData {
  i16 modeID = 0;
  i16 materialType = 0;
  i32 goldCost = 0;
  i8 enableFreeSacrifice = 0;
  Extra extraInfo;  // "baseYield", "tenCost"
  FIELDS(modeID, materialType, goldCost, enableFreeSacrifice, extraInfo)
};

// An offer of the market.
struct BazaarItemInfoData {
  i32 itemID = 0;
  i16 materialType = 0;
  i32 materialAmount = 0;
  i32 silverCost = 0;
  i16 quality = 0;
  Extra extraInfo;
  FIELDS(itemID, materialType, materialAmount, silverCost, quality, extraInfo)
};

struct MaterialExchangeInfoData {
  i16 materialType = 0;
  i32 materialAmount = 0;
  Extra extraInfo;
  FIELDS(materialType, materialAmount, extraInfo)
};

// What the player gives at the black market, and what he gets for it.
struct BlackMarketExchangeConfigInfoData {
  i16 typeOfMaterialForExchange = 0;
  i32 amountOfMaterialForExchange = 0;
  List<MaterialExchangeInfoData> materialWillExchange;
  Extra extraInfo;
  FIELDS(typeOfMaterialForExchange, amountOfMaterialForExchange, materialWillExchange, extraInfo)
};

namespace CouponProductType {
inline constexpr i8 PRODUCT_TYPE_MATERIAL = 1, PRODUCT_TYPE_ITEM = 2;
}

// A product of the shop for coupons.
struct CouponProductInfoData {
  i8 productType = 0;  // CouponProductType
  i32 productId = 0;
  Text title;
  i32 exchange = 0;  // its price in coupons
  Text iconId;       // of an item, or the number of the material
  i16 availableLevel = 0;
  i8 levelAvailable = 0;
  Markup tip;
  Extra extraInfo;
  FIELDS(productType, productId, title, exchange, iconId, availableLevel, levelAvailable, tip, extraInfo)
};

namespace MaterialCGMessage {
REQUEST(7017, CG_REQUEST_SACRIFICE_LIST);
REQUEST(7015, CG_REQUEST_BAZAAR_LIST);
REQUEST(7016, CG_REQUEST_BLACK_MARKET_LIST);
REQUEST(7027, CG_COUPON);
// Provisional: as wide as in the server's records.
REQUEST(7018, CG_START_SACRIFICE, i16 modeID);
REQUEST(7031, CG_START_TEN_SACRIFICE, i16 modeID);
REQUEST(7029, CG_COUPON_EXCHANGE, i8 productType, i32 productId);
REQUEST(7030, CG_COUPON_EXCHANGE_BAT, i8 productType, i32 productId);
// Provisional: no server has shown these bodies; they name an offer by the keys of its record.
REQUEST(7013, CG_BUY_BAZAAR_ITEM, i32 itemID);
REQUEST(7025, CG_BLACK_MARKET_EXCHANGE, i16 typeOfMaterialForExchange, i16 materialType);
REQUEST(7033, CG_BLACK_MARKET_TEN_EXCHANGE, i16 typeOfMaterialForExchange, i16 materialType);
REQUEST(7014, CG_CLEAR_BLACK_MARKET_CD_TIME);
}  // namespace MaterialCGMessage

namespace MaterialGCMessage {
REPLY(7022, GC_SACRIFICE_LIST, List<SacrificeModeInfoData> modes, i16 leftFreeTimes, i16 totalFreeTimes,
      Extra extraInfo);
REPLY(7023, GC_SACRIFICE_RESULT, i16 modeID, i32 currentGoldCost, i32 outputMaterial,
      i16 understandingMultiple, i16 leftFreeTimes, i16 totalFreeTimes, Extra extraInfo);
REPLY(7024, GC_BAZAAR_LIST, List<BazaarItemInfoData> items, i16 leftBuyTimes, i16 maxBuyTimes,
      i16 buyTimeRecoverInterval, i32 itemRefreshLeftTime, i16 specialCityID, Text specialCityName,
      i8 isSpecialCityUnlock, Extra extraInfo);
REPLY(7020, GC_BLACK_MARKET_LIST, List<BlackMarketExchangeConfigInfoData> exchangeConfigs, i16 specialCityID,
      Text specialCityName, i8 isSpecialCityUnlock, i32 tenboo, Extra extraInfo);
REPLY(7019, GC_BLACK_MARKET_CD_TIME_UPDATE, i32 leftExchangeCDTime, Extra extraInfo);
REPLY(7028, GC_COUPON_PANEL, List<CouponProductInfoData> products, Extra extraInfo);
REPLY(7032, GC_COUPON_EXCHANGE, Markup info, Extra extra);  // "isShow", "templateId"
// Provisional: the two numbers have the widths of a material and its amount.
REPLY(7021, GC_BUY_BAZAAR_ITEM_RESULT, i16 materialType, i32 materialAmount, Extra extraInfo);
REPLY(7026, GC_BLACK_MARKET_EXCHANGE, i16 materialType, i32 materialAmount, Extra extraInfo);
}  // namespace MaterialGCMessage

namespace ApplicationCMD {
using namespace MaterialGCMessage;
}
}  // namespace game
