/*
 * Exchanges the contents of a product shop: request 17520 has no arguments, and reply 17521 brings
 * the complete panel as a product list, a countdown and an Extra. Each product holds its own
 * bonuses and its exchange counters.
 */
#pragma once
#include "game/net/family.h"

namespace game {

struct CountryTechnologyShopProductInfoData {
  i32 productId = 0;
  List<BonusInfoData> bonuse;
  Text tip;
  i32 exchange = 0;
  i32 maxTimes = 0;
  i32 currTimes = 0;
  Extra extraInfo;
  FIELDS(productId, bonuse, tip, exchange, maxTimes, currTimes, extraInfo)
};

namespace CountrytechnologyshopCGMessage {
REQUEST(17520, CG_COUNTRY_TECHNOLOGY_SHOP_PANEL);
}  // namespace CountrytechnologyshopCGMessage

namespace CountrytechnologyshopGCMessage {
REPLY(17521, GC_COUNTRY_TECHNOLOGY_SHOP_PANEL, List<CountryTechnologyShopProductInfoData> products,
      i32 countDown, Extra extraInfo);
}  // namespace CountrytechnologyshopGCMessage

namespace ApplicationCMD {
using namespace CountrytechnologyshopGCMessage;
}  // namespace ApplicationCMD
}  // namespace game
